#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/ui/Graphic.h"
#include "foundation/Vocabulary.h"

namespace QorCommon {

/// Fills a label with the text of a key when it is created. Where the text is too long for its rectangle, it
/// shrinks.
class LocalizationItemRichText final : public Component {
public:
    Ref<Label> text; // left out: that of its object
    std::string key;

    void Created() override;

private:
    BOOST_DESCRIBE_CLASS(LocalizationItemRichText, (), (text, key), (), ())
};

} // namespace QorCommon
