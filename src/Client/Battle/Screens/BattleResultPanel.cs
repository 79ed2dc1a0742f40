using R3;
using Vantor.Battle;
using Vantor.Controller.Scene;
using Vantor.Controller.Sound;
using Vantor.Game.Map;
using Vantor.Sys.KingExpedition;
using Vantor.UI.Account;
using Vantor.UI.Arena.SkyArena;
using Vantor.UI.Build;
using Vantor.UI.Role;
using Vantor.UI.UIAnimation;
using static Vantor.Battle.BattleMessageEnum;

namespace Vantor.UI.Battle;

/// <summary>
/// How a battle has ended, and what it brought. The field stays in sight until the core has fallen, or until the player touches it.
/// Closing ends the battle and leads back to where the player came from.
/// </summary>
public sealed class BattleResultPanel : UIBase_Panel
{
    private const int _defeat = 0;
    private const int _victory = 1;
    private const int _draw = 2;

    private readonly List<IDisposable> disposables = [];

    /// <summary>What the server has said. Null until then.</summary>
    private BattleEnd? msg_BattleEnd;

    /// <summary>The core has fallen, or the player doesn't want to watch any longer.</summary>
    private bool _isSeen;
    private bool _isShown;
    private long gBossDamage;

    /// <summary>Where an advice leads, or where the player came from.</summary>
    private Action? _next;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleResult.Prefab.BattleResultPanel_prefab;

    public override void OnCreate()
    {
        const int betterLayout = 9999;
        SetFullPanel(false);
        ResetCullingMask();
        Controls.Get("GO_Content").SetActive(false);
        Controls.OnClick("Button_Mask", EndWatching);
        CloseWith("Button_Quit");
        Controls.OnClick("Button_Hero", () => LeadTo(static () => UIMgr.instance.OpenPanel<RoleListViewPanel>().ShowHeroList()));
        Controls.OnClick("Button_Home", () => LeadTo(static () => UIMgr.instance.OpenPanel<BuildingListViewPanel>().Show(0)));
        Controls.OnClick("Button_Layout", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show((FunctionOpenType)betterLayout));
        disposables.Add(MessageBroker.Default.Receive<BevMessage>().Subscribe(OnBevMessage));
        disposables.Add(MessageBroker.Default.Receive<BattleEnd>().Subscribe(SetResult));
        UIMgr.instance.ClosePanelImmediately(typeof(ConfirmPanel).FullName!);
        SoundController.singleton.ClearRecordBank();
    }

    public void SetResult(BattleEnd message)
    {
        msg_BattleEnd = message.Copy();
        if (!message.bWait || _isSeen)
        {
            ShowResult();
        }
    }

    public void SetGBossDamage(long damage) => gBossDamage = damage;

    public override bool OnCloseQuery()
    {
        SkinObject.SetActive(false);
        CameraMove.GetInstance().LoadingBackFun(() =>
        {
            BattleScheduler.singleton.ForceCloseBattle();
            SceneController.singleton.Back();
            _next?.Invoke();
        }, false);
        return true;
    }

    public override void OnClosed()
    {
        disposables.ForEach(static subscription => subscription.Dispose());
        base.OnClosed();
    }

    private static string Text(int id, params string[] values) => GameStringMgr.GetInstance().GetGameString(id, values);

    private void LeadTo(Action next)
    {
        _next = next;
        Close();
    }

    private void OnBevMessage(BevMessage message)
    {
        if (message.msgName == "CoreBuildingDestroy")
        {
            EndWatching();
        }
    }

    private void EndWatching()
    {
        _isSeen = true;
        ShowResult();
    }

    private void ShowResult()
    {
        if (_isShown || msg_BattleEnd is not { } end)
        {
            return;
        }
        _isShown = true;
        Controls.Get("Button_Mask").SetActive(false);
        Controls.Get("GO_Content").SetActive(true);

        // Against these, how far one gets is what counts.
        var isLive = end.ePattern == E_Pattern.Battle;
        var result = isLive && end.eCombatType is E_CombatType.GuildMonster or E_CombatType.HomeLand_Defense ? _victory : end.result;
        Controls.Get("GO_Victory").SetActive(result == _victory);
        Controls.Get("GO_Fail").SetActive(result == _defeat);
        Controls.Get("GO_FailTip").SetActive(result == _defeat && isLive);
        Controls.Get("GO_Draw").SetActive(result == _draw);
        if (isLive && end.eCombatType is E_CombatType.Plunder or E_CombatType.NoviceDungeon)
        {
            _next = () => SkyArenaViewPanel.Return(end.eCombatType, end.exShowVal);
        }
        ShowRewards(end);
        ShowIncome(end);
        var line = isLive ? LineOf(end) : "";
        Controls.Get("Text_Exp").SetActive(line != "");
        Controls.Get<Label>("Text_Exp").Text = line;
        SkinObject.GetComponent<UIAnimationGroupCtrl>()!.Play(16);
        SoundController.singleton.PlayBattleResult(1, end.result == _victory ? 1 : 2);
        Tell(end);
    }

    /// <summary>One after the other. Those of the same kind are added up.</summary>
    private void ShowRewards(BattleEnd end)
    {
        const int firstBattle = 1207;
        const float each = 0.15f;
        var brought = end.eCombatType == E_CombatType.NewcomerGuide
            ? [new QuestReward { ItemId = firstBattle, Num = 1 }]
            : end.items.Select(static item => (Id: item.itemID, item.count)).Concat(end.resourceses.Select(static resource => (Id: -resource.itemID, resource.count)))
                .GroupBy(static reward => reward.Id, static reward => reward.count)
                .Select(static same => new QuestReward { ItemId = same.Key, Num = same.Sum() }).ToList();
        var content = Controls.Get("Content");
        RewardCells.Show(content, brought);
        Controls.Get("GO_Reward").SetActive(brought.Count > 0 && end.ePattern == E_Pattern.Battle);
        foreach (var (index, cell) in content.GetComponentsInChildren<GoodsItem>().Index())
        {
            cell.PlayEffect((index + 1) * each);
        }
    }

    /// <summary>A stage of the expedition makes the heroes find more from now on.</summary>
    private void ShowIncome(BattleEnd end)
    {
        var stage = SchemeMgr.singleton.GetExpStageInfoMgr().GetExpStageInfo(KingExpeditionSys.GetInstance().GetCurStage());
        Controls.Get("GO_KingExp").SetActive(stage != null && end is { eCombatType: E_CombatType.Dungeon, result: _victory, ePattern: E_Pattern.Battle });
        Controls.Get<Label>("Text_Income").Text = $"+{stage?.Exp}/min";
        Controls.Get<Label>("Text_Income1").Text = $"+{stage?.Value1}/min";
        Controls.Get("Image_Income1").SetActive(stage?.Value1 > 0);
        Controls.Get("Text_Income1").SetActive(stage?.Value1 > 0);
    }

    /// <summary>What is to be said about this kind of battle, if anything.</summary>
    private string LineOf(BattleEnd end)
    {
        const int damage = 84004;
        const int allCheckpoints = 507026;
        switch (end.eCombatType)
        {
            case E_CombatType.Plunder or E_CombatType.RealTime_Arena when end.exShowVal != 0:
                const int points = 27;
                PlayerSys.GetInstance().GetPlayerData().changePoint = end.exShowVal;
                return $"{Text(points)}: <color={(end.exShowVal < 1 ? "#FF954A" : "#B8F05A")}>{end.exShowVal:+0;-0}</color>";
            case E_CombatType.GuildMonster:
                return $"{Text(damage)}: {UITools.GetInstance().ShowNumber((uint)Math.Min(gBossDamage, uint.MaxValue))}";
            case E_CombatType.HomeLand_Defense:
                return PassRounds(end);
            case E_CombatType.Monster when end is { result: _victory, waveCount: 2 }:
                var text = end.exShowVal switch { 80001 => 507024, 80004 => 507027, 80005 => 507028, 80006 => 507029, 80007 => 150113, 80008 => 150114, _ => 0 };
                return text == 0 ? "" : end.CheckPointID < 1 ? Text(allCheckpoints) : Text(text, end.CheckPointID.ToString());
            default:
                return "";
        }
    }

    /// <summary>The player knows at once how far his defence has come.</summary>
    private static string PassRounds(BattleEnd end)
    {
        const int cleared = 90029;
        const int rewardsWait = 90030;
        const int none = 90027;
        const int tryAgain = 90028;
        var player = PlayerSys.GetInstance().GetPlayerData();
        if (end.waveCount <= player.HomeDefRound)
        {
            return $"{Text(none)} {Text(tryAgain)}";
        }
        var stages = SchemeMgr.singleton.GetHomeLandDefenseInfoMgr();
        player.HomeDefRound = end.waveCount;
        if (end.waveCount == stages.GetRoundInfoListByStageId(end.CheckPointID)?.Count)
        {
            player.HomeDefStage = Math.Min(end.CheckPointID + 1, stages.GetTotalStageCount());
            player.HomeDefRound = 0;
        }
        return $"{Text(cleared, end.waveCount.ToString())} {Text(rewardsWait)}";
    }

    /// <summary>The tutorial waits for these.</summary>
    private static void Tell(BattleEnd end)
    {
        if (end is { eCombatType: E_CombatType.Dungeon, ePattern: E_Pattern.Battle })
        {
            SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_Battle_ShowBattleResult, end.result, end.result);
        }
        else if (end.eCombatType is E_CombatType.NoviceDungeon or E_CombatType.NewcomerGuide)
        {
            SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_KingExpedtion_Result3, end.result, end.CheckPointID);
        }
    }
}
