#pragma once

#include "engine/render/Graphics.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

namespace View {

/// The player's choice between the finest picture and the fastest one. There is one for the whole
/// application.
class QualityManager final {
public:
    static constexpr char IS_HIGH_QUALITY[] = "is_high_quality";

    explicit QualityManager(Graphics& graphics) : graphics(graphics) {
        Apply(CustomPlayerPrefs::GetBool(IS_HIGH_QUALITY, true));
    }

    bool IsHighQuality() const { return graphics.quality == Quality::High; }
    void SetHighQuality(bool isHigh) {
        Apply(isHigh);
        CustomPlayerPrefs::SetBool(IS_HIGH_QUALITY, isHigh);
    }

private:
    void Apply(bool isHigh) { graphics.quality = isHigh ? Quality::High : Quality::Low; }

    Graphics& graphics;
};

} // namespace View
