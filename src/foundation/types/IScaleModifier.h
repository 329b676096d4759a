#pragma once

namespace QorCommon {

/// A factor for each point of a length that runs from 0 to 1.
class IScaleModifier {
public:
    virtual ~IScaleModifier() = default;
    virtual float GetScale(float time) const = 0;
};

} // namespace QorCommon
