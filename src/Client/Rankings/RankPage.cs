using System.Collections;

namespace Vantor.UI.Rank;

/// <summary>What a tab of the rankings shows: a list that can be turned to a place.</summary>
public abstract class RankPage : SkinPart
{
    protected InfiniteScrollView2 List { get; private set; } = null!;

    /// <summary>Scrolls to a row.</summary>
    /// <param name="index">From 0; the first three places have none.</param>
    public void TurnToSelfRank(int index)
    {
        StartRoutine(Turn());

        IEnumerator Turn()
        {
            const float untilRowsStand = 0.1f;
            yield return Wait.Seconds(untilRowsStand);
            List.SetContentPosByItemId(index);
        }
    }

    protected override void Created() => List = Controls.Get<InfiniteScrollView2>("Content");
}
