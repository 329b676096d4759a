/*
 * Places a tentacle controller in the scene: it converts world targets into the space of a start
 * transform and passes that transform's yaw along with each update. Initialize must run before the
 * other methods, since they use the controller without checking that it exists.
 */
#include "dormant/tentacles/HandTentacleBehaviour.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/SceneObject.h"

namespace Game::HandTentacles {

namespace {
// Only the turn about the vertical axis counts; the knots don't follow a tilt of the start.
float Yaw(const Transform& start) { return start.GetEulerAngles().y; }
} // namespace

void HandTentacleBehaviour::Initialize(const Settings& settings, TentaclesMeshUpdater& tentaclesMeshUpdater) {
    handTentacleController.emplace(settings, tentaclesMeshUpdater);
    GetObject().Get<MeshRenderer>()->mesh = handTentacleController->MeshGenerationInfo().mesh;
}

void HandTentacleBehaviour::UpdateToIdleAnimation(const Transform& start, float deltaTime,
                                                  float lerpSplineFactor, bool isImmediate) {
    handTentacleController->UpdateIdleAnimation(deltaTime, Yaw(start), lerpSplineFactor, isImmediate);
}

void HandTentacleBehaviour::UpdateCatchPositions(const Transform& start, Vec3 to, float deltaTime,
                                                 bool isImmediate) {
    // ToLocal takes the start's turn out of the target, and the controller puts the yaw back when
    // it places the knots.
    handTentacleController->UpdateCatchPositions(deltaTime, Vec3(0), start.ToLocal(to), Yaw(start),
                                                 isImmediate);
}

// The target is converted once, so during the animation it turns along with the start.
void HandTentacleBehaviour::StartFinalCatchAnimation(const Transform& start, Vec3 to) {
    handTentacleController->StartFinalCatchAnimation(Vec3(0), start.ToLocal(to));
}

float HandTentacleBehaviour::UpdateFinalCatchAnimation(const Transform& start, float deltaTime) {
    return handTentacleController->UpdateFinalCatchAnimation(deltaTime, Yaw(start));
}

Vec3 HandTentacleBehaviour::TipPosition() {
    // The knots already contain the yaw, so they go through this object's transform and not
    // through the start's.
    return GetTransform().ToWorld(handTentacleController->MeshGenerationInfo().knots.back());
}

} // namespace Game::HandTentacles
