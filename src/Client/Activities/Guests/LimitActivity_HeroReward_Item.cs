using AccountMsg;
using Vantor.Sys.Activity;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Activity;

/// <summary>A row with the free and the premium gift for a hero's number of stars.</summary>
public sealed class LimitActivity_HeroReward_Item : SkinPart
{
    private const int _premiumText = 686018;
    private const int _unlockPremiumText = 520020;

    /// <summary>The state of the hero's gifts, which the server calls a token.</summary>
    private ST_HERO_REWARD_TOKEN _token = null!;
    private Activity_HeroRewardLevelInfo _LevelInfo = null!;

    public void Show(ST_HERO_REWARD_TOKEN token, Activity_HeroRewardLevelInfo level)
    {
        _token = token;
        _LevelInfo = level;
        var isReached = Activity_HeroRewardSys.IsReached(token, level);
        var isFreeClaimed = Activity_HeroRewardSys.HasReward(token, level, isPremium: false);
        var isPremiumClaimed = Activity_HeroRewardSys.HasReward(token, level, isPremium: true);
        var isPremiumUnlocked = Activity_HeroRewardSys.IsPayMode(token);
        var claimable = Activity_HeroRewardSys.GetClaimableRewards(token, level); // flags of the free and the premium gift; 0 for none
        Controls.Get("Btn_HeroStar").GetOrAddComponent<HeroStarCtrl>().Show((ushort)level.HeroRank);
        RewardCells.Show(Controls.Get("GO_Free"), level.FreeReward, isFreeClaimed);
        RewardCells.Show(Controls.Get("GO_Pay"), level.PayReward, isPremiumClaimed);
        Controls.Get("Image_Lock").SetActive(!isPremiumUnlocked);
        Controls.Get("Image_High").SetActive(claimable != 0);
        var isFinished = isReached && claimable == 0; // the free gift is claimed; the premium gift is claimed or not unlocked
        Controls.Get<Label>("Text_Reward").Text = Text((isFinished, isPremiumClaimed) switch
        {
            (false, _) => SharedTexts.Claim,
            (true, true) => SharedTexts.Claimed,
            (true, false) => _premiumText,
        });
        Controls.Get<Image>("Button_Reward").SetGrey(claimable == 0);
    }

    protected override void Created() => Controls.OnClick("Button_Reward", OnButton_RewardClick);

    private void OnButton_RewardClick()
    {
        if (Activity_HeroRewardSys.GetClaimableRewards(_token, _LevelInfo) is not 0 and var claimable)
        {
            Activity_HeroRewardSys.GetInstance().RequestReward(_token, _LevelInfo, claimable);
        }
        else if (Activity_HeroRewardSys.IsReached(_token, _LevelInfo) && !Activity_HeroRewardSys.IsPayMode(_token))
        {
            Toast(_unlockPremiumText);
        }
    }
}
