#pragma once

#include "engine/physics/Physics.h"
#include "foundation/Vocabulary.h"

namespace QorCommon {

/// Passes on what the collider of its object touches, for those who are no components themselves. `Info` says
/// what was touched.
template <class Info> class ColliderEventsTracker : public Component {
public:
    Event<Collider& /*own*/, Info> OnEnter, OnExit;

    /// Left empty, the one on its object.
    Ref<Collider> mainCollider;

    void Enable() { SetColliderEnabled(true); }
    void Disable() { SetColliderEnabled(false); }

    void Created() override {
        if (!mainCollider) mainCollider = GetObject().Get<Collider>();
        if (mainCollider) Listen(*mainCollider);
    }

protected:
    virtual void Listen(Collider& collider) = 0;
    void Enter(Info info) { OnEnter.Raise(*mainCollider, info); }
    void Exit(Info info) { OnExit.Raise(*mainCollider, info); }

    Subscription entering, leaving;

private:
    void SetColliderEnabled(bool isEnabled) {
        if (mainCollider) mainCollider->SetEnabled(isEnabled);
    }
};

/// What enters and leaves a trigger.
class TriggerEventsTracker final : public ColliderEventsTracker<Collider& /*other*/> {
    void Listen(Collider& collider) override {
        entering = collider.OnTriggerEnter.Subscribe([this](Collider& other) { Enter(other); });
        leaving = collider.OnTriggerExit.Subscribe([this](Collider& other) { Exit(other); });
    }
    BOOST_DESCRIBE_CLASS(TriggerEventsTracker, (), (mainCollider), (), ())
};

/// What a solid collider hits. Where they part there is neither point nor normal.
class CollisionEventsTracker final : public ColliderEventsTracker<const Contact&> {
    void Listen(Collider& collider) override {
        entering = collider.OnCollisionEnter.Subscribe([this](const Contact& contact) { Enter(contact); });
        leaving = collider.OnCollisionExit.Subscribe([this](Collider& other) {
            Exit({other, Vec3(0), Vec3(0)});
        });
    }
    BOOST_DESCRIBE_CLASS(CollisionEventsTracker, (), (mainCollider), (), ())
};

} // namespace QorCommon
