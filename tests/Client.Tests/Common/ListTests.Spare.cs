using Vantor.Tests.UI;
using Vantor.UI.Compents;

namespace Vantor.Tests.Common;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class ListTests
{
    [Fact]
    public void Rows_can_appear_one_after_the_other()
    {
        const float secondsBetweenRows = 0.25f;
        using var stage = new Stage();
        var list = CreateList<InfiniteScrollView2>(columns: 1);
        var (hidden, shown) = (new List<SceneObject>(), new List<SceneObject>());
        list._OnInitPlayAnimation += hidden.Add; // raised for all rows at the start, so that they can be hidden
        list._OnPlayAnimation += shown.Add; // raised for each row when it should appear
        list.Init(3, CreateCell());

        list.PlayeAnimation(secondsBetweenRows);
        Assert.Empty(shown);
        stage.Pass(0.1);
        Assert.Same(list.GetItem(0), Assert.Single(shown));
        stage.Pass(0.35);
        Assert.Equal(2, shown.Count);
        stage.Pass(3); // more than enough for the last row
        Assert.Equal(hidden, shown);
    }
}
