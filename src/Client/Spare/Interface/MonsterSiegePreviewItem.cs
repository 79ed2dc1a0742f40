namespace Vantor.UI.MonsterSiege;

/// <summary>A row with a score and its rewards.</summary>
public sealed class MonsterSiegePreviewItem : Component
{
    public void Init(MapSiegeRewardInfo row)
    {
        Owner.SetActive(true); // the template is a hidden row of the panel
        Transform.Find("Text_Title")!.Owner.GetComponent<Label>()!.Text = Text(SharedTexts.AtPoints, row.Score.ToString());
        RewardCells.Show(Transform.Find("Box/Rewards")!.Owner, [.. row.Rewards.Select(static reward => new QuestReward { ItemId = reward.id, Num = reward.num })]);
    }
}
