using Assets.Scripts.Sys.Arena;
using Vantor.Battle;
using Vantor.Controller.Sound;
using Vantor.Game.Map;
using Vantor.Sys.Arena;
using Vantor.Sys.KingExpedition;
using Vantor.UI.Arena.Showdown;
using Vantor.UI.Arena.SkyArena;
using Vantor.UI.Battle.HomeLandDefense;
using Vantor.UI.WorldMap;

namespace Vantor.UI.Battle;

/// <summary>Where the player can fight, and how far he is there. To add something: draw its card in the skin, and name it in <see cref="inletItemList"/>.</summary>
public sealed partial class BattleInletPanel : UIBase_Panel
{
    private const int _stage = 506015;
    private const int _cleared = 90022;

    private static readonly (InletType Kind, string Card, FunctionOpenType Feature, Func<string> Now, Action Enter)[] inletItemList =
    [
        (InletType.KingExp, "Btn_Dungeon", FunctionOpenType.试炼幻境, ExpeditionNow, KingExpeditionSys.Enter),
        (InletType.HomeLandDefense, "Btn_HomeLandDefense", FunctionOpenType.家园保卫战, DefenceNow, static () => UIMgr.instance.OpenPanel<HomeLandDefensePanel>()),
        (InletType.Plunder, "Btn_Plunder", FunctionOpenType.掠夺, RaidNow, EnterArena),
        (InletType.ShowdownArena, "Btn_ShowdownArena", FunctionOpenType.勇者对决, FightCount.Describe, static () => UIMgr.instance.OpenPanel<ArenaViewPanel>()),
    ];

    /// <summary>The last one that was chosen.</summary>
    private InletType curInletType = InletType.TypeCount;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.BattleInletPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        CloseWith("Btn_Close");
        for (var i = 0; i < inletItemList.Length; i++)
        {
            var index = i;
            Controls.OnClick(inletItemList[i].Card, () => OnInletItemClickEvent(index, openState: false));
        }
        CreateInletItem();
        Controls.ShowWhile("Dot_Dungeon", static () => WorldUIUtil.singleton.CheckFunctionRedPoint(FunctionOpenType.试炼幻境));
        Controls.ShowWhile("Dot_Plunder", static () => WorldUIUtil.singleton.CheckFunctionRedPoint(FunctionOpenType.天空竞技场));
        Controls.ShowWhile("Image_RedPoint", static () => ArenaSys.GetInstance().RewardBoxState == 1 && PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.勇者对决));
    }

    public override void OnReshowed() => CreateInletItem();

    public override void OnClosed()
    {
        base.OnClosed();
        Post(SysMessageTypes.SMT_CloseBattleInletPanel, 0, curInletType);
    }

    public void OpenHomeLandDefTab() => OpenTab(InletType.HomeLandDefense);

    /// <summary>Shows what each card says now.</summary>
    public void CreateInletItem()
    {
        foreach (var (_, card, feature, now, _) in inletItemList)
        {
            var isOpen = PlayerSys.GetInstance().CheckFunctionOpened(feature);
            Controls.Get("GO_Lock" + card).SetActive(!isOpen);
            Controls.Get("GO_Lock" + card).SetCaption(PlayerSys.GetInstance().WhatIsMissing(feature));
            var text = Controls.Get<Label>("Text_Now" + card);
            text.Text = now();
            text.Transform.Parent!.Owner.SetActive(isOpen); // a lock has its own words there
        }
    }

    /// <param name="index">An <see cref="InletType"/>.</param>
    /// <param name="openState">The feature is known to be open.</param>
    public void OnInletItemClickEvent(int index, bool openState)
    {
        const int searching = 509008;
        const int chosen = 387;
        var (kind, _, feature, _, enter) = inletItemList[index];
        if (RealTimeArenaSys.GetInstance().matchState)
        {
            Toast(searching);
        }
        else if ((openState || PlayerSys.GetInstance().AskForFunction(feature)) && !(kind == InletType.ShowdownArena && ArenaViewPanel.IsClosing()))
        {
            curInletType = kind;
            SoundController.singleton.PlaySound(chosen, (SceneObject?)null);
            Post(SysMessageTypes.SMT_CloseBattleInletPanel, 0, kind);
            enter();
        }
    }

    private void OpenTab(InletType kind)
    {
        CreateInletItem();
        OnInletItemClickEvent((int)kind, openState: true);
    }

    /// <summary>Raids come after the training.</summary>
    private static void EnterArena()
    {
        if (SkyArenaViewPanel.IsTraining)
        {
            SkyArenaViewPanel.Open();
            return;
        }
        AskToRaid();
    }

    /// <summary>Who was raided is left in peace for a while, unless he raids others.</summary>
    internal static void AskToRaid()
    {
        const int endsProtection = 306109;
        var player = PlayerSys.GetInstance().GetPlayerData();
        if (player.BeAttackedTime == 0 || SysMgr.GetInstance().ServerTime_Second >= player.BeAttackedTime + GlobalInfo.LootProtectTime)
        {
            Raid();
            return;
        }
        MessagePanelMgr.GetInstance().Ask(Text(endsProtection), () =>
        {
            player.BeAttackedTime = 0;
            Post(SysMessageTypes.SMT_CancelLootDefenseTime);
            Raid();
        });
    }

    private static string ExpeditionNow() => KingExpeditionSys.GetInstance().GetChallengeStage() is { } next
        ? $"{Text(_stage)} {KingExpeditionSys.NumberOf(next.StageId)}" : Text(_cleared);

    private static string DefenceNow()
    {
        var player = PlayerSys.GetInstance().GetPlayerData();
        var rounds = SchemeMgr.singleton.GetHomeLandDefenseInfoMgr().GetRoundInfoListByStageId(player.HomeDefStage)?.Count ?? 0;
        return player.HomeDefRound < rounds ? $"{Text(_stage)} {player.HomeDefStage}{Colon}{player.HomeDefRound}/{rounds}" : Text(_cleared);
    }

    private static string RaidNow()
    {
        const int points = 320550;
        return Text(points, PlunderArenaSys.GetInstance().SeasonPoint.ToString());
    }

    private static void Raid()
    {
        Post(SysMessageTypes.SMT_CloseBattleInletPanel, 0, InletType.Plunder);
        UIMgr.instance.CloseAll();
        Post(SysMessageTypes.SMT_UI_HideMainUI);
        MapView.GetInstance().LoadingSet(static () => BattleScheduler.singleton.RequestBattle(E_CombatType.Plunder));
    }
}
