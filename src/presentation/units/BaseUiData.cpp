/*
 * Stores the icon descriptions of views as JSON and reads them back, with one table that ties each
 * concrete type to its stored name.
 */
#include "presentation/units/BaseUiData.h"

#include "engine/data/Json.h"
#include "engine/data/RecordKinds.h"

namespace Engine {

using namespace View::Units;
using UiDataCodec = RecordCodec<std::shared_ptr<const BaseUiData>>;

namespace {

// Built on the first call and shared by reading and writing. A further kind of icon needs its line
// here; CameraIconUiData, only a base of others, has none.
const RecordKinds<const BaseUiData>& KindsOfUiData() {
    static const auto kinds = RecordKinds<const BaseUiData>()
                                  .Add<UnitUiData>("UnitUiData")
                                  .Add<OverridenFieldUnitUiData>("OverridenFieldUnitUiData")
                                  .Add<GrassMaskIconUiData>("GrassMaskIconUiData")
                                  .Add<DrawingIconUiData>("DrawingIconUiData");
    return kinds;
}

} // namespace

Json UiDataCodec::Write(const UiData& uiData) { return KindsOfUiData().Write(uiData.get()); }
void UiDataCodec::Read(const Json& json, UiData& uiData, RecordReading& reading) {
    KindsOfUiData().Read(json, uiData, reading);
}

} // namespace Engine
