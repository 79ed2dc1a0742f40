namespace Vantor.UI.Guild.Quest;

/// <summary>The dialog with the rewards that every member can claim for the guild's damage to a boss.</summary>
public sealed class GuildBossRewardTip : UIBase_Input
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Boss.Prefab.GuildBossRewardTip_prefab;

    public override void OnCreate() => CloseWith("Btn_Close");

    /// <param name="rewards">The rewards, by the damage for which the members get them.</param>
    /// <param name="guildDamage">Rewards up to this damage are marked as earned; 0 marks none.</param>
    public void ShowRewardTip(IReadOnlyDictionary<uint, QuestRewardList> rewards, ulong guildDamage)
    {
        foreach (var (damage, list) in rewards)
        {
            var row = ResourcesManager.Instance.Instantiate(
                ABResourcesFolder.GetInstance().UI.Guild.Boss.Prefab.GuildBossRewardItem_prefab, Controls.Get("RewardParent").Transform)!;
            row.AddComponent<GuildBossRewardItem>().Show(damage, list.RewardList, guildDamage >= damage);
        }
    }
}
