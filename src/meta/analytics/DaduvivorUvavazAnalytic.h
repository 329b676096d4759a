#pragma once

#include "app/analytics/LiveOpsAnalytic.h"
#include "meta/race/DaduvivorUvavazUiManager.h"

namespace Game {

/// Follows the race for the reports.
class DaduvivorUvavazAnalytic final : public LiveOpsAnalytic, public IUpdate {
public:
    static constexpr char LIVE_OPS_TYPE[] = "daduvivor_uvavaz";

    /// All must outlive it.
    DaduvivorUvavazAnalytic(View::DaduvivorUvavazUiManager& uiManager, IGameManager& gameManager,
                            IUpdateManager& updateManager);
    ~DaduvivorUvavazAnalytic() override { updateManager.RemoveFromUpdate(*this); }

    /// Nobody tells when the time has come to join.
    void CustomUpdate(float deltaTime) override;
    bool IsIndependenceUpdate() const override { return true; }

private:
    int GetSecondsLeft() const;

    View::Race::DaduvivorUvavazEventManager& race;
    IUpdateManager& updateManager;
    std::vector<Subscription> changes;
};

} // namespace Game
