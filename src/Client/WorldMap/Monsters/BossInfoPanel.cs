using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.UI.World;

/// <summary>The panel about a lord, a monster that many players attack together: its health, its buffs and the ranking by damage.</summary>
public sealed class BossInfoPanel : MonsterPanel
{
    /// <summary>The lord's record on the map; null if the lord isn't there. The inherited <see cref="MonsterPanel._uiData"/> has the health and the ranking.</summary>
    private LordMonsterData? _data;

    protected override string Group => "Boss"; // the control that is shown only for lords

    protected override string DropList => "Content_BossReward"; // the control for the possible loot

    public override void OnCreate()
    {
        base.OnCreate();
        Controls.Get("HpBar").SetActive(true);
        Controls.Get("Buff").SetActive(false);
        Controls.OnClick("Btn_Rank", OpenRanks);
    }

    public void OnBuffItemClick(int buffId) => OpenBeside<BuffInfoPanel>().Init(buffId);

    protected override void Challenge()
    {
        Close();
        Attack();
    }

    protected override NPCInfo? FindNpc()
    {
        _data = WorldMapSystem.Instance.GetUnitData(EUnitType.LordMonster, _unitId) as LordMonsterData;
        return _data == null ? null : SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(_data.npcId);
    }

    protected override void Show() => MainMapSys.GetInstance().RequestMonsterLordInfo(_unitId); // ShowLord shows the answer

    protected override void ShowLord(LordMonsterInfoData lord)
    {
        const int ownRankText = 400014;
        if (_data == null)
        {
            return;
        }
        var fraction = BossDamageRankItem.PartOf(lord.hp, FullHealthOf(_data.npcId));
        Controls.Get<Label>("Text_CurrentRank").Text = Text(ownRankText, $"{lord.rankSelf}");
        Controls.Get("Text_Unranked").SetActive(lord.rankSelf == 0);
        Controls.Get<Image>("HpBarValue").FillAmount = fraction;
        Controls.Get<Label>("Text_HPValue").Text = $"{MathF.Round(fraction * 100)}%";
        ShowBuffs(lord.buffList ?? []);
    }

    private static int FullHealthOf(int npcId) => SchemeMgr.singleton.GetLordMonsterInfoMgr().GetLordMonsterInfo(npcId)?.BossHp ?? 0;

    private void ShowBuffs(List<LordMonsterInfoData.BuffInfo> buffs)
    {
        var row = Controls.Get("Buff").Transform;
        var template = Controls.Get("BuffItem");
        template.SetActive(false);
        row.Owner.SetActive(buffs.Count > 0);
        for (var i = row.ChildCount - 1; i >= 0; i--)
        {
            if (row.Child(i).Owner is var old && old.TryGetComponent<BossBuffItem>(out _))
            {
                SceneObject.Destroy(old);
            }
        }
        foreach (var (buffId, count) in buffs)
        {
            var cell = SceneObject.Instantiate(template, row);
            cell.SetActive(true);
            cell.AddComponent<BossBuffItem>().Init(buffId, count, OnBuffItemClick);
        }
    }

    private void OpenRanks()
    {
        if (_uiData != null && _data != null)
        {
            OpenBeside<BossDamageRankPanel>().Init(_uiData.rankList, _data.npcId, _uiData.rankSelf, _uiData.damageSelf);
        }
    }
}
