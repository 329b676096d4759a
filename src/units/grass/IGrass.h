#pragma once

#include "engine/core/Event.h"
#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <vector>

/// Fields of grass, and what cuts and bends them.
namespace TalvexGrass {
using namespace QorCommon;

/// Cuts the blades around it.
class IGrassCutter {
public:
    virtual ~IGrassCutter() = default;
    virtual float CutRadius() const = 0;
    virtual Vec3 Position() const = 0;
};

/// Pushes the blades around it aside.
class IGrassBender {
public:
    virtual ~IGrassBender() = default;
    virtual float BendRadius() const = 0;
    virtual Vec3 Position() const = 0;
};

class IReadableGrass {
public:
    virtual ~IReadableGrass() = default;

    /// Once for each cut that felled blades, with their number before and after.
    Event<IReadableGrass&, int /*from*/, int /*to*/> OnGrassesCountChanged;

    virtual int StartCount() const = 0;
    virtual int CurrentCount() const = 0;
    virtual Engine::Bounds Bounds() const = 0;
    /// By the blade's place in the list that the field was made from.
    virtual bool IsGrassAlive(int index) const = 0;
    /// From 0 to 1.
    float LeftPercent() const { return StartCount() > 0 ? float(CurrentCount()) / float(StartCount()) : 0; }
};

class IGrass : public IReadableGrass {
public:
    /// Whether any blade fell.
    virtual bool Cut(const IGrassCutter& cutter) = 0;
    virtual void CutAll() = 0;
    virtual void Bend(const IGrassBender& bender) = 0;
    /// Takes over which blades stand, without telling anybody.
    virtual void RestoreAlive(const std::vector<bool>& alive) = 0;
};

} // namespace TalvexGrass
