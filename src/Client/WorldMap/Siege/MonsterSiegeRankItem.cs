using MapMsg;

namespace Vantor.UI.MonsterSiege;

/// <summary>A place in one of the siege's rankings, and what it will bring.</summary>
public sealed partial class MonsterSiegeRankItem : SkinPart
{
    private const int _flags = 3;
    private const float _cellScale = 0.65f;

    private readonly List<GoodsItem> _rewardItems = [];

    public void Init(int rank, ST_PALYER_DAMAGE_DATA row, bool self) => Init(RankType.Player, rank, row.Base?.Name ?? "", (long)row.Damage, self);

    /// <param name="rank">From 1. For one that brings nothing a line stands in its place.</param>
    /// <param name="self">The player's own row has its own words in place of his name.</param>
    public void Init(RankType type, int rank, string name, long value, bool self)
    {
        var band = SchemeMgr.singleton.GetMapSiegeRankInfoMgr().GetSiegeRankInfo((int)type, rank);
        if (!self)
        {
            Controls.Get<Label>("Text_Name").Text = Label.Escape(name);
        }
        var hasFlag = band != null && rank <= _flags;
        Controls.Get<Label>("Text_Rank").Text = band == null ? "—" : $"{rank}";
        Controls.Get<Label>("Text_Damage").Text = value > 0 ? UITools.GetInstance().GetNumberStr(value) : $"{value}";
        Controls.Get("SelfBg").SetActive(self);
        Controls.Get("RankIcon").SetActive(hasFlag);
        if (hasFlag)
        {
            Controls.Get<Image>("RankIcon").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Arena/Sprite/flag/", $"flag{rank - 1}.png");
        }
        Controls.Get("GO_Reward").SetActive(band != null);
        Controls.Get("Text_Tips").SetActive(band == null);
        ShowRewardItem(band);
    }

    /// <summary>Rows are used again, and so are their cells.</summary>
    public void ShowRewardItem(SiegeRank? band)
    {
        var rewards = band?.Rewards ?? [];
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
