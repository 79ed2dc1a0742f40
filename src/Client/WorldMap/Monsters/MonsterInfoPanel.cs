using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;
using Vantor.UI.Guild;

namespace Vantor.UI.World;

/// <summary>The panel about a monster. Only lords, which are strong monsters with guards, have another panel.</summary>
public sealed class MonsterInfoPanel : MonsterPanel
{
    /// <summary>If the monster guards a lord: the buff that the lord gets when the guard dies.</summary>
    private int _buffId;

    protected override string Group => "Monster"; // the control that is shown for all monsters except lords

    protected override string DropList => "Content_MonsterReward"; // the control for the possible loot

    public override void OnCreate()
    {
        base.OnCreate();
        Controls.OnClick("Btn_KillBuff", () => OpenBeside<BuffInfoPanel>().Init(_buffId));
    }

    protected override void Challenge()
    {
        Attack();
        Close();
    }

    protected override NPCInfo? FindNpc() =>
        WorldMapSystem.Instance.GetUnitData(_unitType, _unitId) is MonsterData monster ? SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(monster.npcId) : null;

    protected override void Show()
    {
        var guard = WorldMapSystem.Instance.GetUnitData(_unitType, _unitId) as LordGuardMonsterData;
        Controls.Get("Text_Time").SetActive(guard != null);
        Controls.Get("Kill Buff").SetActive(false);
        var isGuildHunt = SceneController.CurView == E_ViewStatus.GUILDHUNTING; // monsters of a guild hunt only give points
        Controls.Get("GO_Loot").SetActive(!isGuildHunt);
        Controls.Get("Text_HuntScore").SetActive(isGuildHunt);
        Controls.Get<Label>("Text_HuntScore").Text = HuntTexts.DescribePointsFor(FindNpc()?.NameId ?? 0);
        if (guard == null)
        {
            return;
        }
        MainMapSys.GetInstance().RequestMonsterLordInfo(guard.lordId);
        // The table lists the guards of a lord by their offset from the lord, in cells.
        if (WorldMapSystem.Instance.GetUnitData(EUnitType.LordMonster, guard.lordId) is LordMonsterData lord
            && guard.cellPos - lord.cellPos is var (x, y) && SchemeMgr.singleton.GetLordMonsterInfoMgr().GetLordGuardMonsterInfo(lord.npcId, x, y) is { } row)
        {
            _buffId = row.BuffId;
            Controls.Get<Image>("Btn_KillBuff").Sprite = UIResourcesMgr.GetInstance().GetBuffIcon(_buffId);
            Controls.Get("Kill Buff").SetActive(true);
        }
    }
}
