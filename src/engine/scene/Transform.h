#pragma once

#include "engine/math/Math.h"

#include <cstdint>

namespace Engine {

class SceneObject;

/// Where a scene object is, how it is turned and how large it is: against its parent, and in the world.
class Transform final {
public:
    explicit Transform(SceneObject& owner) : owner(owner) {}
    Transform(const Transform&) = delete;

    Vec3 GetLocalPosition() const { return localPosition; }
    Quat GetLocalRotation() const { return localRotation; }
    Vec3 GetLocalScale() const { return localScale; }
    void SetLocalPosition(Vec3 position);
    void SetLocalRotation(const Quat& rotation);
    void SetLocalScale(Vec3 scale);
    void SetLocal(Vec3 position, const Quat& rotation, Vec3 scale);

    Vec3 GetPosition() const { return Vec3(GetMatrix()[3]); }
    Quat GetRotation() const;
    /// In degrees, about z, then x, then y.
    Vec3 GetEulerAngles() const { return ToEuler(GetRotation()); }
    /// The accumulated scale; exact only where no turned child stands below an uneven scale.
    Vec3 GetScale() const;
    /// Without effect below a parent of scale 0, where all places are one.
    void SetPosition(Vec3 position);
    void SetRotation(const Quat& rotation);
    void SetEulerAngles(Vec3 degrees) { SetRotation(FromEuler(degrees)); }
    void SetPose(Vec3 position, const Quat& rotation);

    Vec3 GetForward() const { return GetRotation() * Forward; }
    Vec3 GetRight() const { return GetRotation() * Right; }
    Vec3 GetUp() const { return GetRotation() * Up; }

    /// Local to world.
    const Mat4& GetMatrix() const;
    Vec3 ToWorld(Vec3 localPoint) const { return TransformPoint(GetMatrix(), localPoint); }
    Vec3 ToLocal(Vec3 worldPoint) const { return TransformPoint(glm::inverse(GetMatrix()), worldPoint); }
    Vec3 VectorToLocal(Vec3 worldVector) const {
        return TransformVector(glm::inverse(GetMatrix()), worldVector);
    }

    void RotateAround(Vec3 worldPoint, Vec3 axis, float degrees);

    /// Another number whenever the world matrix may have changed.
    std::uint32_t GetVersion() const {
        GetMatrix(); // only one that was read gets another number when it changes
        return version;
    }

private:
    friend class SceneObject;
    void Touch();

    SceneObject& owner;
    Vec3 localPosition{0}, localScale{1};
    Quat localRotation = NoRotation;
    mutable Mat4 matrix{1};
    mutable bool isStale = false;
    std::uint32_t version = 1;
};

} // namespace Engine
