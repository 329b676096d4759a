/*
 * Draws a copy of a model where it was cut and lets it shrink and rise until its time is over. The
 * cut event of a view leads to Hide, which adds an instance to the batch of that mesh and its
 * materials, with a matching entry in hideModelInfos. CustomUpdate then steps both lists together.
 * Their indices must stay the same, so whatever adds or removes in one does so in the other.
 */
#include "presentation/units/level/HideModelsOnCutViewController.h"

#include "app/level/Level.h"
#include "presentation/units/feedback/WindAffectUnitComponentBehaviour.h"

namespace View::Units {

void HideModelsOnCutViewController::Initialize(Game::Level& level) { Initialize(level.levelUpdateManager); }

void HideModelsOnCutViewController::Initialize(IUpdateManager& levelUpdateManager) {
    updateManager = &levelUpdateManager;
    updateManager->AddToUpdate(*this);
    viewSpawned =
        unitFactory.OnUnitViewSpawned.Subscribe([this](Unit&, UnitBehaviour& view) { AddView(view); });
    // Copies that are already vanishing go on, since they keep their own pose and not the view.
    viewDespawned =
        unitFactory.OnUnitViewDespawned.Subscribe([this](UnitBehaviour& view) { cuts.erase(&view); });
    // Views spawned before the subscription would otherwise never be heard.
    for (const auto& view : unitFactory.CreatedUnits())
        if (view) AddView(*view);
}

void HideModelsOnCutViewController::Dispose() {
    if (updateManager) updateManager->RemoveFromUpdate(*this);
    updateManager = nullptr;
    viewSpawned.End();
    viewDespawned.End();
    cuts.clear();
    // Entries and instances are emptied together; the batches themselves stay for use after
    // another Initialize.
    for (auto& [batch, infos] : hideModelInfos) infos.clear();
    for (const auto& batch : models.All()) batch->Resize(0);
}

void HideModelsOnCutViewController::AddView(UnitBehaviour& view) {
    if (auto* component = view.GetViewComponent<HideModelOnCutComponentBehaviour>())
        cuts[&view] = component->OnCut.Subscribe(this, &HideModelsOnCutViewController::Hide);
}

void HideModelsOnCutViewController::Hide(const HideModelOnCutComponentBehaviour& component, const Mat4& pose,
                                         float seed) {
    const Look look = GetPieceLook(component.UnitBehaviour(), seed);
    component.ForByAllRenderers([&](const Asset<Mesh>& mesh, const Materials& materials) {
        InstanceBatch& batch = models.Get(mesh, materials);
        const std::size_t index = batch.GetCount();
        batch.Resize(index + 1);
        Instance& copy = batch.Change(index);
        copy.SetPose(pose);
        copy.wind = look.wind;
        copy.bend.w = look.seed;
        hideModelInfos[&batch].push_back({pose});
    });
}

void HideModelsOnCutViewController::CustomUpdate(float deltaTime) {
    for (const auto& batch : models.All()) Step(*batch, hideModelInfos[batch.get()], deltaTime);
}

void HideModelsOnCutViewController::Step(InstanceBatch& batch, std::vector<HideModelInfo>& infos,
                                         float deltaTime) const {
    if (infos.empty()) return;
    // Going backwards, the last entry that fills a gap has already had its step. The batch must
    // fill its gap in the same way for the indices to agree.
    for (std::size_t i = infos.size(); i-- > 0;) {
        HideModelInfo& info = infos[i];
        // A duration of 0 ends here, before the division below.
        if (info.timer >= timing.Duration()) {
            batch.Remove(i);
            info = infos.back();
            infos.pop_back();
            continue;
        }
        // With a hideOnCutDistance of 0.5 and a curve value of 0.25, the copy has 0.75 of its size
        // and is 0.125 higher. Scaling is about the model's own origin, so only the next step
        // moves it.
        const float gone = Clamp01(timing.curve.At(info.timer / timing.Duration()));
        Mat4 pose = glm::scale(info.start, Vec3(1 - gone));
        pose[3].y += hideOnCutDistance * gone;
        batch.Change(i).SetPose(pose);
        info.timer += deltaTime;
    }
    batch.RecalculateBounds();
}

} // namespace View::Units
