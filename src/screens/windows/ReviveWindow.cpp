/*
 * Describes the kinds of loss and builds the revive window from them. Time and Death bundle texts,
 * headlines, save key and first view into one value; SetupView turns it into buttons and
 * headlines, and CreateReviveView makes the middle part for a given kind. ShowContent then hides
 * or returns the content around it while the board is looked at.
 */
#include "screens/windows/ReviveWindow.h"

#include "foundation/service/ApiService.h"
#include "publisher-sdk/AdsPlaces.h"
#include "ui/texts/FormatText.h"

COMPONENT(View::ReviveView)
COMPONENT(View::ReviveWindow)

namespace View {

namespace AdsPlaces = ApiServiceConfig::AdsPlaces;

static std::string Localize(const char* key) { return ApiService::Instance()->GetLocalizedString(key); }

LoseWindowType LoseWindowType::Time(const Game::ReviveInfo& reviveInfo, int addedTimeByAds,
                                    int addedTimeByPrice) {
    // The fields are filled by position, so their order must match the struct. The two times go
    // different ways: with 15 by advertisement and 30 by price, the button text gets 15 and the
    // view gets 30.
    return {FormatText(Localize("losewindow_addseconds"), {std::to_string(addedTimeByAds)}),
            Localize("losewindow_moretime"),
            Localize("losewindow_playon"),
            reviveInfo,
            {{"losewindow_outoftime", {-0.7249756f, 667.2051f}, 125}},
            "time_lose_type",
            {ReviveViewType::Kind::Time, AdsPlaces::AD_REWARDED_REVIVE_TIME, addedTimeByPrice, {}}};
}

LoseWindowType LoseWindowType::Death(const Game::ReviveInfo& reviveInfo) {
    const std::string playOn = Localize("losewindow_playon");
    // All three button texts are the same here, and the added time is 0 because no time is given.
    return {playOn,
            playOn,
            playOn,
            reviveInfo,
            {{"losewindow_boom", {-0.2299805f, 717.24f}, 125},
             {"losewindow_youexploded", {-0.2349854f, 612.03f}, 77}},
            "death_lose_type",
            {ReviveViewType::Kind::Death, AdsPlaces::AD_REWARDED_REVIVE_DEATH, 0, {}}};
}

void ReviveView::Show(const ReviveViewType& type, bool isImmediately) {
    // One component serves several prefabs, so a part that a prefab lacks is left unassigned and
    // skipped.
    if (addSecondsTimeText)
        addSecondsTimeText->text =
            FormatText(Localize("losewindow_addseconds"), {std::to_string(type.addedTimeByPrice)});
    if (loseItemsLayout) loseItemsLayout->CreateLoseItems(type.loseItemTypes);
    animationPlayer.Show(showAnimations, isImmediately);
}

void ReviveWindow::SetupView(const LoseWindowType& loseWindowType, bool isWithAds) {
    reviveAdsButton->SetText(loseWindowType.reviveAdsButtonText);
    reviveAdsButton->GetObject().SetActive(isWithAds);
    // Alone, the coins button has its own text, size and place, since the advertisement button
    // beside it is switched off.
    reviveCurrencyButton->button->SetText(isWithAds ? loseWindowType.reviveCoinsButtonText
                                                    : loseWindowType.soloReviveCoinsButtonText);
    if (!isWithAds) {
        RectTransform& button = reviveCurrencyButton->button->GetRectTransform();
        button.SetSizeDelta(soloCurrencyButtonSize);
        button.SetAnchoredPosition(soloCurrencyButtonPosition);
    }
    for (const LoseWindowTextInfo& info : loseWindowType.loseWindowTextInfos) {
        // Headlines are added on each call and none are removed, so this is meant for one call per
        // window.
        auto& text = *GetWorld().Instantiate(textPrefab->GetRoot(), textsParent.Get()).Get<Label>();
        text.text = Localize(info.textKey.c_str());
        text.fontSize = info.fontSize;
        text.GetRectTransform().SetAnchoredPosition(info.anchorPosition);
    }
}

ReviveView& ReviveWindow::CreateReviveView(const ReviveViewType& type) {
    using Kind = ReviveViewType::Kind;
    // Everything that is neither Time nor Death gets the items prefab, so a new kind would land
    // there unless it is given its own branch.
    const TemplateAsset& prefab = type.kind == Kind::Time    ? timeReviveViewPrefab
                                  : type.kind == Kind::Death ? deathReviveViewPrefab
                                                             : itemsReviveViewPrefab;
    return *GetWorld().Instantiate(prefab->GetRoot(), viewParent.Get()).Get<ReviveView>();
}

void ReviveWindow::ShowContent(bool isShown) {
    // The list holds what disappears on hold, so showing the content plays it forwards and hiding
    // plays it back.
    if (isShown)
        contentPlayer.Show(hideOnHoldAnimations);
    else
        contentPlayer.Hide(hideOnHoldAnimations);
}

} // namespace View
