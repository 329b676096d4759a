#include "presentation/units/BaseUiData.h"

#include "engine/data/RecordKinds.h"

namespace Engine {

using namespace View::Units;
using UiDataCodec = RecordCodec<std::shared_ptr<const BaseUiData>>;

Json UiDataCodec::Write(const UiData&) { return nullptr; } // authored, never written

void UiDataCodec::Read(const Json& json, UiData& uiData, RecordReading& reading) {
    static const auto kinds = RecordKinds<BaseUiData>()
                                  .Add<UnitUiData>("UnitUiData")
                                  .Add<GrassMaskIconUiData>("GrassMaskIconUiData");
    uiData = kinds.Read(json, reading);
}

} // namespace Engine
