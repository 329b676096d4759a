#pragma once

#include "engine/core/Event.h"
#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

namespace View::Units {

/// The part of a view that tells what is cut off where, be it an object or a blade of grass. A field that
/// falls as a whole tells it thousands of times in a frame.
class ICuttableViewComponentBehaviour {
public:
    virtual ~ICuttableViewComponentBehaviour() = default;
    Event<const Mat4& /*pose*/, int /*subUnitIndex*/, Vec3 /*cutter*/, float /*seed*/> OnCut;
    const Mat4& LastCutMatrix() const { return lastCutMatrix; }

protected:
    void TellCut(const Mat4& pose, int subUnitIndex, Vec3 cutter, float seed) {
        lastCutMatrix = pose;
        OnCut.Raise(pose, subUnitIndex, cutter, seed);
    }

private:
    Mat4 lastCutMatrix{1};
};

} // namespace View::Units
