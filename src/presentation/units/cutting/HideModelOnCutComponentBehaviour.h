#pragma once

#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/View.h"

namespace View::Units {

/// What was cut doesn't pop out: the level draws copies of it that shrink away.
class HideModelOnCutComponentBehaviour final : public UnitComponentBehaviour {
public:
    Event<HideModelOnCutComponentBehaviour&, const Mat4& /*pose*/, float /*seed*/> OnCut;

    /// A blade of the field, or each renderer of the object.
    void ForByAllRenderers(const std::function<void(const Asset<Mesh>&, const Materials&)>& action) const;

private:
    void TryConnectUnitInternal() override;
    BOOST_DESCRIBE_CLASS(HideModelOnCutComponentBehaviour, (), (), (), ())
};

} // namespace View::Units
