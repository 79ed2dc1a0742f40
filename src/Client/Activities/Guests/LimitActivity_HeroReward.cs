using AccountMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.Hero;
using Vantor.Sys.Mall;
using Vantor.UI.Account;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Activity;

/// <summary>The page of the free and premium gifts that the player gets when certain heroes reach more stars.</summary>
public sealed class LimitActivity_HeroReward : ActivityBase
{
    private const string _pictureFolder = "UI/Activity/LimitActivity/HeroReward/Spriete/HeroIcon";
    private const int _lookForHeroInCardDrawText = 20906;

    private TabCtrl _TabCtrl = null!;

    /// <summary>The time for which the gifts are still available.</summary>
    private TimeTextCtrl _Text_Desc2 = null!;
    private InfiniteScrollView2 _InfiniteScrollView2 = null!;
    private SceneObject _rowTemplate = null!;

    /// <summary>The heroes with gifts, one for each tab. A token stands for the gifts of one hero.</summary>
    private List<ST_HERO_REWARD_TOKEN> HeroRewardData = [];

    private static Activity_HeroRewardSys Event => Activity_HeroRewardSys.GetInstance();

    private ST_HERO_REWARD_TOKEN CurRewardData => HeroRewardData[Math.Clamp(_TabCtrl.GetTabId(), 0, HeroRewardData.Count - 1)];

    protected override void Init()
    {
        _rowTemplate = ABResourcesFolder.GetInstance().UI.Activity.LimitActivity.HeroReward.Prefab.LimitActivity_HeroReward_Item_prefab.LoadTemplate();
        _TabCtrl = Controls.Get("GO_Tab").AddComponent<TabCtrl>();
        _TabCtrl.ItemSelectEvent += OnTabSelect;
        _Text_Desc2 = Controls.Get("Text_Desc2").AddComponent<TimeTextCtrl>();
        _Text_Desc2.TimeOverEvent += () => CloseActivity();
        _InfiniteScrollView2 = Controls.Get<InfiniteScrollView2>("Content");
        _InfiniteScrollView2._OnItemShow += (row, index) => row.GetOrAddComponent<LimitActivity_HeroReward_Item>().Show(CurRewardData, Activity_HeroRewardSys.GiftLevelsOf(CurRewardData)[index]);
        Controls.OnClick("Button_Unlock", () => UIMgr.instance.OpenPanel<LimitActivity_HeroReward_Buy>().Show(CurRewardData));
        Controls.OnClick("Button_Go", () => GoToFeature(Feature.CardDraw));
        Controls.OnClick("Button_Info", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.HeroStarGifts));
        HearWhileShown(SysMessageTypes.SMT_Activity_LimitHeroReward_Load, Show);
        this.Hear<MSG_REQUEST_HERO_REWARD_TOKEN_GET_REWARD>(SysMessageTypes.SMT_Activity_LimitHeroReward_Reward, On_SMT_Activity_LimitHeroReward_Reward);
        HearWhileShown(SysMessageTypes.SMT_Hero_UpgradeStar, Show);
    }

    protected override void Show()
    {
        HeroRewardData = Event.GetHeroRewardData();
        if (HeroRewardData.Count == 0)
        {
            return;
        }
        var tabs = Controls.Get("GO_Tab");
        for (var i = tabs.Transform.ChildCount; i < HeroRewardData.Count; i++)
        {
            ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Activity.LimitActivity.HeroReward.Prefab.LimitActivity_HeroReward_Tab_prefab, tabs.Transform)!.Name = $"Tab{i + 1}";
        }
        _TabCtrl.InitTab("Tab");
        _TabCtrl.SetTabActive(HeroRewardData.Count);
        tabs.SetActive(HeroRewardData.Count > 1);
        if (_TabCtrl.GetTabId() < 0 || _TabCtrl.GetTabId() >= HeroRewardData.Count)
        {
            _TabCtrl.SetSelectedTab(0); // calls OnTabSelect, which shows the gifts
            return;
        }
        ShowToken(keepsPosition: true);
    }

    private static HeroBaseInfo HeroOf(ST_HERO_REWARD_TOKEN token) => SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(token.HeroId)!;

    private void OnTabSelect(SceneObject tab, bool selected, int index)
    {
        if (selected)
        {
            ShowToken(keepsPosition: false);
        }
    }

    /// <summary>Updates the tabs, and shows the gifts of the selected hero.</summary>
    private void ShowToken(bool keepsPosition)
    {
        for (var i = 0; i < HeroRewardData.Count; i++)
        {
            var token = HeroRewardData[i];
            var tab = _TabCtrl.GetTabObj(i)!.Controls();
            tab.Get<Label>("Text").Text = Text(HeroOf(token).NicknameId);
            tab.ShowWhile("Image_Red", () => Activity_HeroRewardSys.CanReward(token));
        }
        var info = HeroOf(CurRewardData);
        var hero = HeroSys.GetInstance().GetHeroDataByHeroId(CurRewardData.HeroId);
        var isPremiumUnlocked = Activity_HeroRewardSys.IsPayMode(CurRewardData);
        var activity = SchemeMgr.singleton.GetActivityInfoMgr().GetHeroRewardInfo_ByHeroId(info.Id);
        Controls.Get<Image>("Image_Base").Sprite = string.IsNullOrEmpty(activity?.BackGround)
            ? UIResourcesMgr.GetInstance().GetHeroIcon_Large(info.Id)
            : UIResourcesMgr_Base.GetIconFromPath(_pictureFolder, $"{activity.BackGround}.png");
        Controls.Get<Label>("Text_Desc").Text = Text(activity?.Name ?? 0);
        _Text_Desc2.ShowTime(SysMgr.GetInstance().SecondsUntil(CurRewardData.EndTm), styleTxt: Text(activity?.Desc ?? 0), aType: TimeTextType.DayAndHourType);
        Controls.Get("Btn_HeroStar").SetActive(hero != null);
        Controls.Get("Btn_HeroStar").GetOrAddComponent<HeroStarCtrl>().Show(hero?.Star ?? 1);
        Controls.Get("GO_Button_GO").SetActive(hero == null);
        Controls.Get<Label>("Text_GO_Desc").Text = Text(_lookForHeroInCardDrawText, Text(info.NicknameId));
        Controls.Get("Button_Unlock").SetActive(hero != null && !isPremiumUnlocked);
        Controls.Get("Text_Lock_Over").SetActive(hero != null && isPremiumUnlocked);
        _InfiniteScrollView2.Init(Activity_HeroRewardSys.GiftLevelsOf(CurRewardData).Count, _rowTemplate, keepsPosition);
        RefreshTab();
    }

    /// <param name="claim">The player's request, which the server has granted.</param>
    private void On_SMT_Activity_LimitHeroReward_Reward(MSG_REQUEST_HERO_REWARD_TOKEN_GET_REWARD claim)
    {
        if (SchemeMgr.singleton.GetActivityInfoMgr().GetHeroRewardInfo(claim.ActiveId)?.MarkId == CurRewardData.HeroId)
        {
            var level = Activity_HeroRewardSys.GiftLevelsOf(CurRewardData)[claim.Idx];
            QuestReward[] gifts = [.. (claim.Opt & BattlePassSys.Free) != 0 ? level.FreeReward : [], .. (claim.Opt & BattlePassSys.Premium) != 0 ? level.PayReward : []];
            RewardInfo.ShowGained(gifts);
        }
        ShowToken(keepsPosition: true);
    }
}
