namespace Vantor.UI.Activity;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class NoobRankRewardTip
{
    /// <summary>Shows the rewards for a single range of ranks.</summary>
    /// <param name="group">Id of the ranking's rewards in the design table.</param>
    /// <param name="tier">Index of the range of ranks, from 0.</param>
    public void Show(int group, int tier) => Show([TiersOf(group)[tier]], isDaily: false);
}
