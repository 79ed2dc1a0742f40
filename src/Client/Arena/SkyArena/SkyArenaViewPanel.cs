using ArenaMsg;
using Vantor.Battle;
using Vantor.Game.Map;
using Vantor.Sys.Arena;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Mall;
using Vantor.UI.Battle;
using Vantor.UI.Main;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>
/// The arena of raids: where the player stands in the season, the boxes that he has won, and the way to the next raid, from which he
/// comes back here. Before he has finished the training camp, this is the way to its battles.
/// </summary>
public sealed partial class SkyArenaViewPanel : UIBase_Panel
{
    /// <summary>What the last raid has brought or cost, until it has been shown.</summary>
    private int changePoint;

    private bool OnceAgainShow = true;

    private static PlunderArenaSys Season => PlunderArenaSys.GetInstance();

    private static bool IsTraining =>
        !SchemeMgr.singleton.GetTrainingCampInfoMgr().IsFinishTrainingCamp(KingExpeditionSys.GetInstance().GetKingExpeditionData()?.NoviceDuplicateIndex ?? 0);

    /// <param name="changePoint">What a raid has just brought or cost.</param>
    /// <param name="onceAgainShow">An advert may improve that.</param>
    public static void Open(int changePoint = 0, bool onceAgainShow = true)
    {
        var arena = UIMgr.instance.OpenPanel<SkyArenaViewPanel>();
        arena.changePoint = changePoint;
        arena.OnceAgainShow = onceAgainShow;
        arena.InitSkyArenaView();
    }

    /// <summary>After the last training the real raids begin.</summary>
    public static void ReturnFromTraining(int points)
    {
        Open(points);
        if (!IsTraining)
        {
            UIMgr.instance.OpenPanel<SkyArenaOpenPanel>();
        }
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.SkyArenaViewPanel_prefab;

    public override void OnCreate()
    {
        const int rules = 306066;
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        CloseWith("Button_Close");
        Controls.OnClick("Button_Battle", OnButtonBattleClick);
        Controls.OnClick("Button_Glory", static () => UIMgr.instance.OpenPanel<GloryViewPanel>());
        Controls.OnClick("Button_WarReport", OpenReports);
        Controls.OnClick("Button_BattlePass", static () => Post(SysMessageTypes.SMT_OpenFunction, (int)FunctionOpenType.初级竞技场犒赏));
        Controls.OnClick("Button_Info", () => MessagePanelMgr.GetInstance().ShowTip(
            Text(rules), Controls.Get("Button_Info"), OffectX: 0, OffsetY: -0.6f, TipPivotX: 0.5f, TipPivotY: 1, FixWidth: 460, horizontalFit: FitMode.Unconstrained));
        InitBoxes();
        InitReports();
        this.Hear(SysMessageTypes.SMT_Arena_GetGradeReward, ShowDots);
        this.Hear(SysMessageTypes.SMT_BattlePass_GetReward, ShowDots);
    }

    private void InitSkyArenaView()
    {
        const int training = 306717;
        const int raid = 791048;
        LoadBoxes();
        Controls.Get("GO_Season").SetActive(!IsTraining);
        Controls.Get("GO_Camp").SetActive(IsTraining);
        Controls.Get<Label>("Text_Battle").Text = Text(IsTraining ? training : raid);
        if (!IsTraining)
        {
            ShowSeason();
            ShowDots();
            ShowPromotion();
        }
    }

    private void ShowSeason()
    {
        const int endsIn = 320502;
        const int tier = 116;
        var classId = Season.GetClassInfo().ClassId;
        var points = Season.SeasonPoint;
        Controls.Get<Image>("Image_Duan").Sprite = ArenaClasses.GetBadge(classId);
        Controls.Get<Label>("Text_Duan").Text = ArenaClasses.GetName(classId);
        Controls.Get<Label>("Text_DuanName").Text = Text(tier, (classId + 1).ToString());
        Controls.Get<Label>("Text_Point").Text = classId + 1 < ArenaClasses.Count ? $"{points} / {ArenaClasses.GetEnd(classId)}" : points.ToString();
        Controls.Get<Image>("Image_ProValue").FillAmount = ArenaClasses.GetProgress(classId, points);
        Controls.Get("Text_SeasonTime").GetOrAddComponent<TimeTextCtrl>().ShowTime(Season.GetPlunderSeasonRemainTime(), styleTxt: Text(endsIn), aType: TimeTextType.DayAndHourType);
    }

    private void ShowDots()
    {
        Controls.Get("Button_RewardTip").SetActive(ArenaSys.GetInstance().IsShowGloryRewardTip(EM_ARENA_TYPE.EArenaPlunder));
        Controls.Get("Button_BattlePass").SetActive(PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.初级竞技场犒赏));
        Controls.Get("Image_BPRedTip").SetActive(BattlePassSys.GetInstance().showRedPoint2);
    }

    /// <summary>Risen to a new class, the player sees that; else what the last raid has done to his points.</summary>
    private void ShowPromotion()
    {
        if (ArenaSys.GetInstance().GetFstGradeUpgradeAwardData() is not { } promotion)
        {
            if (changePoint != 0)
            {
                UIMgr.instance.OpenPanel<SkyArena_GradePointChangePanel>().ShowPointChange(changePoint, OnceAgainShow);
            }
            return;
        }
        var grade = promotion.FstRwdGradeId;
        var change = changePoint;
        ArenaSys.GetInstance().ClearGradeUpgradeAward();
        var farewell = UIMgr.instance.OpenPanel<SkyArena_GradeUpGradePanel>();
        farewell.ShowFstGetGradeReward(grade, change);
        farewell.CloseEvent += _ => UIMgr.instance.OpenPanel<SkyArena_GradePointChangePanel>().ShowFstGetGradeReward(grade);
    }

    private static void OnButtonBattleClick()
    {
        if (!IsTraining)
        {
            BattleInletPanel.AskToRaid();
            return;
        }
        UIMgr.instance.CloseAll();
        Post(SysMessageTypes.SMT_UI_HideMainUI);
        MapView.GetInstance().LoadingSet(static () => BattleScheduler.singleton.RequestBattle(E_CombatType.NoviceDungeon));
    }
}
