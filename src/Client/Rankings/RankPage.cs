using System.Collections;

namespace Vantor.UI.Rank;

/// <summary>Base class of the pages of the rankings: a list that can scroll to a rank.</summary>
public abstract class RankPage : SkinPart
{
    protected InfiniteScrollView2 List { get; private set; } = null!;

    /// <summary>Scrolls to a row.</summary>
    /// <param name="index">Index of the row; below 0 for the first three ranks, which stand on the podium. The list then scrolls to the top.</param>
    public void TurnToSelfRank(int index)
    {
        StartRoutine(Turn());

        IEnumerator Turn()
        {
            const float layoutSeconds = 0.1f;
            yield return Wait.Seconds(layoutSeconds);
            List.SetContentPosByItemId(index);
        }
    }

    protected override void Created() => List = Controls.Get<InfiniteScrollView2>("Content");
}
