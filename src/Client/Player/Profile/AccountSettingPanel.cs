using AccountMsg;
using Vantor.Controller.Sound;
using Vantor.Sys.Hero;
using Vantor.Sys.Quest;
using Vantor.Tools;
using Vantor.UI.Achievement;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;
using Vantor.UI.Skin;

namespace Vantor.UI.Account;

/// <summary>The panel with the player's profile and achievements, and the game's settings. Call <see cref="SetTab"/> after opening it.</summary>
public sealed partial class AccountSettingPanel : UIBase_Panel
{
    // The tabs, for SetTab.
    public const int Profile = 0;
    public const int Achievements = 1;
    public const int Settings = 2;

    private const int _powerText = 6044;
    private const int _heroPowerText = 92051;
    private const int _buildingPowerText = 92053;
    private const int _playerIdText = 92055;
    private const int _playerLevelText = 92086;
    private const int _aboutExperienceText = 92090;
    private const int _versionText = 150102;

    /// <summary>Text ids of the tabs' titles.</summary>
    private static readonly int[] _titles = [92078, 500001, 92079];

    /// <summary>The panel's tabs.</summary>
    private TabCtrl _GO_Button_Item = null!;
    private PlayerHeadCtrl _head = null!;

    /// <summary>The list of achievements; null until its tab is first opened.</summary>
    private AchievementList? _achievements;

    private static PlayerSys Player => PlayerSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.SettingPanel.Prefab.AccountSettingPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        _GO_Button_Item = Controls.Get("GO_Button_Item").AddComponent<TabCtrl>();
        _GO_Button_Item.InitTab("Button_Item");
        // The tab is only selected if the handler returns true.
        _GO_Button_Item.ItemClickEvent += static (_, tab) => tab != Achievements || Player.CheckFunctionOrExplain(Feature.Achievements);
        _GO_Button_Item.ItemSelectEvent += OnTabSelected;

        ShowProfile();
        InitName();
        Controls.Get("Btn_Feats").SetActive(Player.CheckFunctionOpened(Feature.Feats));
        Controls.OnClick("Btn_Feats", static () => UIMgr.instance.OpenPanel<FeatsPanel>());
        SetUpButton("Btn_Skin", Player.CheckFunctionOpened(Feature.IslandLooks), static () => UIMgr.instance.OpenPanel<SkinPanel>());
        SetUpButton("Button_Fun", isVisible: true, static () => Post(SysMessageTypes.SMT_OpenFunction, (int)Feature.LevelGifts));
        SetUpSettingsTab();
        Controls.Get<Label>("Text_Version").Text = $"{Text(_versionText)} {VersionManager.AppVersion}";
        this.Hear<MSG_RESP_POWER_RANK_INFO>(SysMessageTypes.SMT_PlayerPowerRank, ShowPowerRanks);
        this.Hear(SysMessageTypes.SMT_PlayerFaceIdUpdate, () => _head.Show());
        Controls.OnClick("Btn_EditFlag", static () => UIMgr.instance.OpenPanel<HeadSettingPanel>()); // despite its name, changes the portrait
        Controls.ShowWhile("Flag_PlayerInfo", Player.CheckFaceId); // a portrait can be unlocked
        Controls.ShowWhile("Image_EditFlag", Player.CheckFaceId);
        Controls.ShowWhile("Image_FeatsFlag", static () => FeatsSys.GetInstance().CheckReward() || FeatsSys.GetInstance().CheckUpgrade());
        Controls.ShowWhile("Image_AchievementFlag", HasAchievementReward);
        Player.RequestPowerRank();
        SoundController.singleton.PlaySound(UIMgr_WithBackground.OpenSound, source: null);
    }

    /// <summary>Selects a tab: <see cref="Profile"/>, <see cref="Achievements"/> or <see cref="Settings"/>.</summary>
    public void SetTab(int TabId)
    {
        if (TabId == Profile)
        {
            Post(SysMessageTypes.SMT_Player_Open); // nothing listens to this message yet
        }
        _GO_Button_Item.SetSelectedTab(TabId);
    }

    private static bool HasAchievementReward() => Player.CheckFunctionOpened(Feature.Achievements) && AchievementSys.GetInstance().CheckCanReward(AchievementSys.All);

    private void OnTabSelected(SceneObject tab, bool selected, int TabId)
    {
        if (selected)
        {
            Controls.Get<Label>("Text_Title").Text = Text(_titles[TabId]);
            Controls.Get("GO_Info").SetActive(TabId == Profile);
            Controls.Get("GO_Setting").SetActive(TabId == Settings);
            Controls.Get("GO_Content").SetActive(TabId == Achievements);
            if (TabId == Achievements && _achievements == null)
            {
                var skin = ABResourcesFolder.GetInstance().UI.Achievement.AchievementList.Prefab.GO_Achievement_prefab;
                _achievements = ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_Content").Transform)!.AddComponent<AchievementList>();
                _achievements.InitAchievement(RegisterSysMessageCallback, RefreshAchievement: static () => { }); // nothing else on this panel needs an update
                _achievements.GoEvent += () => Close();
            }
        }
    }

    private void ShowProfile()
    {
        _head = Controls.Get("PlayerHeadCtrl").AddComponent<PlayerHeadCtrl>();
        _head.Show();
        _head.HideImage_ExpPro();
        var data = Player.GetPlayerData();
        Write("Text_VantorId", Text(_playerIdText, data.UserId.ToString()));
        Write("Text_Level", $"{Text(_playerLevelText)} {data.Level}");

        var levels = SchemeMgr.singleton.GetAccountInfoMgr();
        var neededExperience = (levels.GetAccountInfo(data.Level + 1) ?? levels.GetAccountInfo(data.Level))?.EXP ?? 1;
        var experience = Player.GetPlayerResource().AccountExp;
        Write("Text_Pro", $"{experience}/{neededExperience}");
        Controls.Get<Image>("Image_Pro").FillAmount = experience / (float)neededExperience;

        Write("Text_Power", (data.PowerData?.Power ?? 0).ToString());
        ShowGuild();
        ShowArena();
        ShowStrongest();
        Controls.OnClick("Button_Exp", () => MessagePanelMgr.GetInstance().ShowTip(Text(_aboutExperienceText), Controls.Get("Button_Exp")));
        Controls.OnClick("Button_Info", () => MessagePanelMgr.GetInstance().ShowTip(
            $"{Text(_powerText)} {data.PowerData?.Power}\n{Text(_heroPowerText)} {data.PowerData?.HeroPower}\n{Text(_buildingPowerText)} {data.PowerData?.BuildingPower}", Controls.Get("Button_Info")));
    }

    /// <summary>Shows the player's three strongest heroes.</summary>
    private void ShowStrongest()
    {
        const int heroCount = 3;
        var heroes = HeroSys.GetInstance().GetHeroList().OrderByDescending(static hero => new HeroAttribute(hero).GetPower()).Take(heroCount).ToList();
        for (var i = 0; i < heroCount; i++)
        {
            var card = Controls.Get($"Hero{i + 1}");
            card.SetActive(i < heroes.Count);
            if (i < heroes.Count)
            {
                card.GetOrAddComponent<HeroListItem>().ShowHero(heroes[i], i, isLarge: true);
            }
        }
    }

    private void ShowPowerRanks(MSG_RESP_POWER_RANK_INFO rank)
    {
        ShowRank("Text_Rank", rank.PowerRank);
        ShowRank("Text_Best", rank.BestPowerRank);
    }

    private void ShowRank(string label, int rank)
    {
        Write(label, rank == 0 ? Text(SharedTexts.Unranked) : rank.ToString());
    }

    private void Write(string label, string text) => Controls.Get<Label>(label).Text = text;
}
