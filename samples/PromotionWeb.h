#pragma once

#include "engine/data/Files.h"
#include "engine/scene/Content.h"
#include "publisher-sdk/promotion/NetworkService.h"

/// The web of a sample: answers each address with the file of that name in content/samples/promotion/.
class PromotionWeb final : public NuviKitInternal::NetworkService {
public:
    void Send(const Request& request, const Answered& answered) override {
        const std::string path = request.address.substr(0, request.address.find('?'));
        const std::string name = request.isPost ? "lines.json" : path.substr(path.rfind('/') + 1);
        const auto file = Engine::ReadFile(Engine::Content::File("samples/promotion/" + name));
        answered(file.value_or(""), file ? "" : "Request failed. Error status code: 404.");
    }
};
