using MapMsg;

namespace Vantor.UI.MonsterSiege;

/// <summary>A row in one of the siege's rankings, with the rewards for its rank.</summary>
public sealed partial class MonsterSiegeRankItem : SkinPart
{
    /// <summary>The last rank whose number has a flag behind it.</summary>
    private const int _lastRankWithFlag = 3;

    private const float _cellScale = 0.65f;

    private readonly List<GoodsItem> _rewardItems = [];

    public void Init(int rank, ST_PALYER_DAMAGE_DATA row, bool self) => Init(RankType.Player, rank, row.Base?.Name ?? "", (long)row.Damage, self);

    /// <param name="rank">The rank, from 1. A dash is shown for a rank without rewards.</param>
    /// <param name="value">The number that decides the rank, such as a player's damage to the lords (strong monsters).</param>
    /// <param name="self">Whether this is the player's own row, which shows a fixed text instead of the name.</param>
    public void Init(RankType type, int rank, string name, long value, bool self)
    {
        var rankRewards = SchemeMgr.singleton.GetMapSiegeRankInfoMgr().GetSiegeRankInfo((int)type, rank);
        if (!self)
        {
            Controls.Get<Label>("Text_Name").Text = Label.Escape(name);
        }
        var hasFlag = rankRewards != null && rank <= _lastRankWithFlag;
        Controls.Get<Label>("Text_Rank").Text = rankRewards == null ? "—" : $"{rank}";
        Controls.Get<Label>("Text_Damage").Text = value > 0 ? UITools.GetInstance().GetNumberStr(value) : $"{value}";
        Controls.Get("SelfBg").SetActive(self);
        Controls.Get("RankIcon").SetActive(hasFlag);
        if (hasFlag)
        {
            Controls.Get<Image>("RankIcon").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Arena/Sprite/flag/", $"flag{rank - 1}.png");
        }
        Controls.Get("GO_Reward").SetActive(rankRewards != null);
        Controls.Get("Text_Tips").SetActive(rankRewards == null);
        ShowRewardItem(rankRewards);
    }

    /// <summary>Shows the rewards of a rank. Keeps the existing cells, because the list reuses this row for other ranks.</summary>
    public void ShowRewardItem(SiegeRank? rankRewards)
    {
        var rewards = rankRewards?.Rewards ?? [];
        while (_rewardItems.Count < rewards.Count)
        {
            var cell = SceneObject.Instantiate(GoodsItem.Template, Controls.Get("GO_Reward").Transform).AddComponent<GoodsItem>();
            cell.SetScale(_cellScale);
            cell.ExplainOnClick();
            _rewardItems.Add(cell);
        }
        for (var i = 0; i < _rewardItems.Count; i++)
        {
            _rewardItems[i].Owner.SetActive(i < rewards.Count);
            if (i < rewards.Count)
            {
                _rewardItems[i].InitItem(i, rewards[i].id, rewards[i].num);
            }
        }
    }
}
