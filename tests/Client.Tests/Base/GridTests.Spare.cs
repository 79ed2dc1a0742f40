namespace Vantor.Tests.Base;

/// <content>Tests of spare code.</content>
public sealed partial class GridTests
{
    [Fact]
    public void Touching_cells_are_listed_for_each_side()
    {
        AddBuilding(id: 2, x: 15, y: 25, size: 6);
        // lianBool says that the other buildings are connected without this one.
        // A building at this position would touch the core on its right and the other building on its left.
        Assert.True(_rules.IsGetsCreatebuilding(new Vector2(21, 29), new Vector2(4), lianBool: true));
        Assert.Equal(["20,29", "20,30"], _data.showLianDic("left")!);
        Assert.Equal(["25,29", "25,30", "25,31", "25,32"], _data.showLianDic("right")!);
        Assert.Equal(["NULL"], _data.showLianDic("top")!); // nothing touches this side
    }

    [Fact]
    public void Grid_cells_can_be_labelled_with_their_coordinates()
    {
        var template = new SceneObject("Name");
        template.AddComponent<WorldText>();
        _data.GetMapGridGo(template, isShown: false); // does nothing
        _data.GetMapGridGo(template, isShown: true); // labels the cells of battles
        _data.GetMapGridGo2(template, isShown: true); // does nothing, because only one grid can be labelled
        Assert.Equal("60-70", ((SceneObject)_data.GetFightGrid()[60, 70].gridTxt!).GetComponent<WorldText>()!.Text);
        Assert.Null(_data.GetInteriorGrid()[59, 59].gridTxt);
    }

    /// <summary>The core covers the cells 25 to 34 along both axes.</summary>
    [Theory]
    [InlineData(20, 30, 25, 34)]
    [InlineData(40, 58, 34, 34)]
    [InlineData(-9, 0, 0, 0)] // too far away
    public void Nearest_building_cell_is_found_for_a_position(float x, float y, int foundX, int foundY) =>
        Assert.Equal(new Vector2(foundX, foundY), _rules.GetFlagPos(new Vector2(x, y)));
}
