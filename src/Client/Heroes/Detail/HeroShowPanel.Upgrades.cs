using Vantor.Sys.Arena;
using Vantor.Sys.Hero;
using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <content>The part with the buttons for the next level and the next star: what they cost, or why they aren't available.</content>
public sealed partial class HeroShowPanel
{
    /// <summary>Seconds between two levels while the button is held down.</summary>
    private const float _secondsBetweenLevels = 0.3f;

    private UpgradeButton UpgradeButton_Level = null!;
    private UpgradeButton UpgradeButton_Star = null!;

    /// <summary>Whether a request for a level or star is waiting for the server's answer.</summary>
    private bool _isUpgradePending;

    private void InitUpgrades()
    {
        UpgradeButton_Level = Controls.Get<UpgradeButton>("Btn_Upgrade_Level");
        UpgradeButton_Star = Controls.Get<UpgradeButton>("Btn_Upgrade_Star");
        UpgradeButton_Level.SetGemstoneMode(true); // never grey: a click shows where to get what the player lacks
        UpgradeButton_Star.SetGemstoneMode(true);
        UpgradeButton_Level.InitLongPress(_secondsBetweenLevels);
        UpgradeButton_Level.OnUpgradeButtonClickEvent += RaiseLevel;
        UpgradeButton_Star.OnUpgradeButtonClickEvent += Btn_Upgrade_Star_Click;
        this.HearResult(SysMessageTypes.SMT_Hero_UpgradeLevel, ShowUpgradeResult);
        this.Hear<int>(SysMessageTypes.SMT_Hero_UpgradeStar, ShowNewStar);
        this.HearResult(SysMessageTypes.SMT_Hero_Break, ShowUpgradeResult);
        this.HearResult(SysMessageTypes.SMT_Hero_ResetLevel, ShowRefund);
    }

    private void ShowUpgrades()
    {
        Controls.Get("GO_Upgrade").SetActive(_HeroData.IsOwned);
        Controls.Get("GO_Locked").SetActive(!_HeroData.IsOwned);
        if (!_HeroData.IsOwned)
        {
            const int needsCardText = 20218;
            // ArenaLv is the arena tier that the player needs, counted from 1. GetClassId counts from 0.
            var hasReachedTier = ArenaSys.GetInstance().GetClassId() + 1 >= _info.ArenaLv;
            Controls.Get<Label>("Text_UnLock").Text =
                hasReachedTier ? Text(needsCardText) : Text(SharedTexts.AfterArenaTier, _info.ArenaLv.ToString());
            return;
        }
        ShowNextLevel();
        ShowNextStar();
    }

    /// <summary>Shows what the next level costs and brings, or why the hero can't rise.</summary>
    private void ShowNextLevel()
    {
        const int resonanceLevelText = 695003;
        const int highestLevelText = 687025;
        const int needsPlayerLevelText = 687018;
        const int breakThroughText = 687017;
        const int levelUpText = 687015;
        var limit = PlayerSys.GetInstance().GetHeroLimitLevel();
        var level = _HeroData.Level;
        var hasResonanceLevel = _HeroData.Sync; // the resonance crystal sets the hero's level
        var next = SchemeMgr.singleton.GetHeroExpInfoMgr().GetHeroExpInfo(_info.Quality, level + 1);
        var blockReason = next switch
        {
            _ when _HeroData.IsGuest => Text(SharedTexts.GuestHero),
            _ when hasResonanceLevel => Text(resonanceLevelText, Text(_info.NameId)),
            null => Text(highestLevelText),
            _ when level >= limit => Text(needsPlayerLevelText, SchemeMgr.singleton.GetAccountInfoMgr().GetHeroUpgradeAccountLevel(level).ToString()),
            _ => "",
        };
        Controls.Get<Label>("Text_Level").Text = hasResonanceLevel
            ? $"<color={HeroSyncItem.LevelColor}>{GameStringMgr.GetInstance().GetLv()}{level}</color>"
            : $"{GameStringMgr.GetInstance().GetLv()}{level} / {limit}";
        Controls.Get("Btn_Reset").SetActive(level > 1 && !hasResonanceLevel && !_HeroData.IsGuest);
        Controls.Get<Label>("Text_LevelEnd").Text = blockReason;
        Controls.Get("Text_LevelEnd").SetActive(blockReason != "");
        UpgradeButton_Level.Owner.SetActive(blockReason == "");
        Controls.Get("Text_LevelGain").SetActive(blockReason == "");
        if (blockReason != "")
        {
            return;
        }
        var needsBreakthrough = HeroSys.GetDueBreakthrough(_HeroData) != null;
        var after = _HeroData.Clone();
        after.Level++;
        after.BreakLv = needsBreakthrough ? _HeroData.Level : _HeroData.BreakLv;
        Controls.Get<Label>("Text_LevelGain").Text = HeroAttributeShow.GainOf(after, _HeroData);
        UpgradeButton_Level.SetText_Name(Text(needsBreakthrough ? breakThroughText : levelUpText));
        UpgradeButton_Level.SetCondtion(0, UpdateButton_ItemType.Resource, (int)ResourceType.RT_Exp, needsBreakthrough ? 0 : next!.Exp);
        UpgradeButton_Level.SetCondtion(1, UpdateButton_ItemType.Resource, (int)ResourceType.RT_Crystal, needsBreakthrough ? 0 : next!.ResItemNum);
        UpgradeButton_Level.SetCondtion(2, UpdateButton_ItemType.Item, HeroLevels.StarDust, needsBreakthrough ? 0 : next!.Dust);
    }

    private void ShowNextStar()
    {
        var stars = _info.StartInfoList;
        var next = stars.ElementAtOrDefault(_HeroData.Star);
        // The number of stars is shown as a level: "Lv.3/5".
        Controls.Get<Label>("Text_Star").Text = $"<size=18>{GameStringMgr.GetInstance().GetLv()}</size>{Math.Max((ushort)1, _HeroData.Star)}<color=#FFFFFF>/{stars.Count}</color>";
        Controls.Get("Text_StarEnd").SetActive(next == null);
        UpgradeButton_Star.Owner.SetActive(next != null);
        Controls.Get("Text_StarGain").SetActive(next != null);
        if (next != null)
        {
            var after = _HeroData.Clone();
            after.Star++;
            Controls.Get<Label>("Text_StarGain").Text = HeroAttributeShow.GainOf(after, _HeroData);
            Controls.ShowWhile("Image_StarUp_Flag", () => HeroSys.GetInstance().CanUpgrade(_HeroData));
            HeroCosts.Show(
                UpgradeButton_Star, next.UpStarItem.Select(static cost => (cost.ItemId, cost.ItemNum)), next.UpStarRes.Select(static cost => ((int)cost.ResourceType, cost.Num)));
        }
    }

    /// <summary>Requests the next level. If a breakthrough is due first, opens its dialog instead.</summary>
    private void RaiseLevel()
    {
        if (HeroSys.GetDueBreakthrough(_HeroData) != null)
        {
            UpgradeButton_Level.StopLongPress();
            _heroBeforeUpgrade = _HeroData.Clone();
            UIMgr.instance.OpenPanel<BreakInfo>().Show(_HeroData.HeroId, _HeroData.Level);
            return;
        }
        var next = SchemeMgr.singleton.GetHeroExpInfoMgr().GetHeroExpInfo(_info.Quality, _HeroData.Level + 1)!;
        RequestUpgrade(UpgradeButton_Level, hero => HeroSys.GetInstance().UpgradeHeroLevel(hero, next.Exp));
    }

    private void Btn_Upgrade_Star_Click()
    {
        if (!_isUpgradePending && !UpgradeButton_Star.GetCondtion())
        {
            Toast(SharedTexts.NeedsMaterials); // a fallback: normally, the button itself shows where to get them
            return;
        }
        RequestUpgrade(UpgradeButton_Star, HeroSys.GetInstance().UpgradeHeroStar);
    }

    /// <summary>Sends a request for the hero, if the player can pay for it and the last request has been answered.</summary>
    private void RequestUpgrade(UpgradeButton button, Action<int> request)
    {
        if (!_isUpgradePending && button.GetCondtion())
        {
            _isUpgradePending = true;
            _heroBeforeUpgrade = _HeroData.Clone();
            request(_HeroData.HeroId);
        }
    }

    private void ShowNewStar(int result, int hero)
    {
        ShowUpgradeResult(result);
        if (result == 0 && hero == _HeroData.HeroId) // the player may have switched to another hero
        {
            LetHeroCheer();
            UIMgr.instance.OpenPanel<HeroStarUpgradeShow>().Show(_HeroData);
        }
    }

    /// <summary>Shows the refund for the hero's former levels.</summary>
    private void ShowRefund(int result)
    {
        var refund = _heroBeforeUpgrade == null ? [] : HeroResetPanel.RefundOf(_heroBeforeUpgrade).ToArray();
        _heroBeforeUpgrade = null;
        ShowUpgradeResult(result);
        if (result == 0 && refund.Length > 0)
        {
            RewardInfo.ShowGained(refund);
        }
    }

    /// <summary>Shows the hero's new values, or why the server has refused.</summary>
    private void ShowUpgradeResult(int result)
    {
        _isUpgradePending = false;
        if (result != 0)
        {
            _heroBeforeUpgrade = null;
            UpgradeButton_Level.StopLongPress();
            HeroRefusals.Show(result, subject: "hero");
        }
        ShowState(); // after a success, _heroBeforeUpgrade stays set, so that this shows what the hero has gained
        if (result == 0)
        {
            HeroAttributeShow.PlayUIEffect(Controls);
        }
    }
}
