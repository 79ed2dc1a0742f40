using Vantor.Battle;
using Vantor.Game.Map;
using Vantor.UI.Arena.Showdown;
using Vantor.UI.Battle.HomeLandDefense;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.Battle;

/// <summary>Where the player can fight. To add something: draw its card in the skin, and name it in <see cref="_entries"/>.</summary>
public sealed class BattleInletPanel : UIBase_Panel
{
    private static readonly (string Card, FunctionOpenType Feature, Action Enter)[] _entries =
    [
        ("Btn_Plunder", FunctionOpenType.掠夺, AskToRaid),
        ("Btn_Dungeon", FunctionOpenType.试炼幻境, static () => SceneController.singleton.EnterKingExpedition()),
        ("Btn_HomeLandDefense", FunctionOpenType.家园保卫战, static () => UIMgr.instance.OpenPanel<HomeLandDefensePanel>()),
        ("Btn_ShowdownArena", FunctionOpenType.勇者对决, static () => UIMgr.instance.OpenPanel<ArenaViewPanel>()),
    ];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.BattleInletPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        CloseWith("Btn_Close");
        foreach (var (card, feature, enter) in _entries)
        {
            var cover = Controls.Get("GO_Lock" + card);
            cover.SetActive(!PlayerSys.GetInstance().CheckFunctionOpened(feature));
            cover.Transform.Find("Text")!.Owner.GetComponent<Label>()!.Text = PlayerSys.GetInstance().WhatIsMissing(feature);
            Controls.OnClick(card, () =>
            {
                if (PlayerSys.GetInstance().AskForFunction(feature) && !(feature == FunctionOpenType.勇者对决 && ArenaViewPanel.IsClosing()))
                {
                    Close(Immediately: true);
                    enter();
                }
            });
        }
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
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(endsProtection), (answer, _, _) =>
        {
            if (answer == ConfirmPanelResult.OK)
            {
                player.BeAttackedTime = 0;
                Post(SysMessageTypes.SMT_CancelLootDefenseTime);
                Raid();
            }
        });
    }

    private static void Raid()
    {
        UIMgr.instance.CloseAll();
        Post(SysMessageTypes.SMT_UI_HideMainUI);
        MapView.GetInstance().LoadingSet(static () => BattleScheduler.singleton.RequestBattle(E_CombatType.Plunder));
    }
}
