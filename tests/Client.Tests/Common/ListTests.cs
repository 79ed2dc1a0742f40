/*
 * Puts lists into a small view and checks which cells exist, where they are and which item they
 * show. CreateList and CreateCell build the view and the template; a test then subscribes to the
 * events of the list and calls Init, which fills the first cells at once. Scrolling only moves the
 * content, so the list needs a Stage.Pass before its cells follow. GetItem returns null for an
 * item that has no cell, and positions go down from 0, so they are negative.
 */
using Vantor.Tests.UI;
using Vantor.UI.Compents;

namespace Vantor.Tests.Common;

/// <summary>Tests long lists, which only create the cells that are visible.</summary>
/// <remarks><c>GetCurItemId</c> returns the first visible item.</remarks>
public sealed partial class ListTests
{
    [Fact]
    public void Long_list_fills_only_cells_that_scroll_into_view()
    {
        using var stage = new Stage();
        var list = CreateList<InfiniteScrollView2>(columns: 2);
        var filled = new List<int>();
        list._OnItemShow += (_, index) => filled.Add(index);

        list.Init(10_001, CreateCell()); // two cells in a row fill the width of 300, so they are scaled from 100 to 150
        // The view is 800 high and a row 150, so parts of 6 rows are visible. With the extra row
        // that makes 7 rows of 2 cells.
        Assert.Equal(Enumerable.Range(0, 14), filled); // 6 rows are visible, and the list fills one more
        Assert.Equal(new Vector2(1.5f), ScaleOf(list.GetItem(0)!));

        filled.Clear();
        Scroll(list, 160); // a little more than a row
        stage.Pass(0.1);
        // The first row ends at 150 and has left the view, so row 7 is filled with items 14 and
        // 15. The other cells keep their items and aren't filled again.
        Assert.Equal([14, 15], filled);
        Assert.Null(list.GetItem(0));
        // Item 3 is the second cell of the second row: one cell to the right, one row down.
        Assert.Equal(new Vector2(150, -150), PositionOf(list.GetItem(3)!));

        filled.Clear();
        Scroll(list, 0);
        stage.Pass(0.1);
        Assert.Equal([0, 1], filled);

        // The odd number leaves item 10,000 alone in the last row, which is the hardest one to
        // scroll to.
        list.Init(10_001, CreateCell(), SelectedId: 10_000);
        Assert.Equal(new Vector2(0, -750_000), PositionOf(list.GetItem(10_000)!)); // 5000 rows of 150 are above it
        // 5001 rows of 150 are 750,150 high. Less the 800 of the view, this is as far as the list
        // can scroll.
        Assert.Equal(750_150 - 800, ((RectTransform)list.Transform).AnchoredPosition.Y); // the end of the list is at the lower edge of the view
        // The list is still at its far end when it shrinks to 3 items. It has to return to the
        // top, or its cells would be out of view.
        list.Init(3, list._ItemPrefab!, Refresh: true);
        stage.Pass(0.1);
        Assert.Equal((0, true), (list.GetCurItemId(), list.GetItem(2) != null && list.GetItem(3) == null));
    }

    [Fact]
    public void List_adapts_its_columns_to_a_resized_view()
    {
        using var stage = new Stage();
        var list = CreateList<InfiniteScrollView2>(constraint: InfiniteScrollViewConstraint.FixedWidth); // as many columns as fit
        list.Init(100, CreateCell());
        Assert.Equal(3, list.Col_Count);

        ((RectTransform)list.Transform.Parent!.Parent!).SizeDelta = new(510, 1000);
        // The view has grown from 300 x 800 to 510 x 1000. Five cells of 100 now fit, stretched to
        // 510 / 5 = 102, and 100 items make 20 rows.
        stage.Pass(0.1);

        Assert.Equal((5, 20), (list.Col_Count, list.Row_Count));
        Assert.Equal(new Vector2(408, -102), PositionOf(list.GetItem(9)!)); // the last of 5 cells in the second row, each 102 wide
        // Item 49 ends the tenth row, which starts at 9 * 102 = 918 and is therefore visible in a
        // height of 1000.
        Assert.NotNull(list.GetItem(49));
    }

    [Fact]
    public void Selection_stays_with_its_item_while_scrolling()
    {
        using var stage = new Stage();
        var single = CreateList<InfiniteScrollView3>(columns: 1);
        // The list learns through this event which component of a cell to tell about the
        // selection.
        single._OnGetItem += static (cell, _) => cell.GetComponent<SelectableCell>();
        single.Init(100, CreateCell());
        single.SetSelectedItem(1);
        single.SetSelectedItem(2);
        Assert.Equal([2], SelectedItems(single));
        // Item 2 loses its cell here. No cell that now shows another item may still look selected,
        // and item 2 must be selected again when it returns.
        single.SetContentPosByItemId(50);
        Assert.Empty(SelectedItems(single));
        single.SetContentPosByItemId(2);
        Assert.Equal([2], SelectedItems(single));

        var several = CreateList<InfiniteScrollView4>(columns: 1);
        several._OnGetItem += static (cell, _) => cell.GetComponent<SelectableCell>();
        several.Init(100, CreateCell());
        several.SetItemSelectedStatus(2, true);
        several.SetItemSelectedStatus(0, true);
        Assert.Equal([0, 2], SelectedItems(several));
        Assert.Equal([2, 0], several.GetSelectedIdList()); // in the order in which they were selected
        several.ClearSelected();
        Assert.Empty(SelectedItems(several));

        // Looks only at items that have a cell, so a selected item out of view isn't in the
        // result.
        static List<int> SelectedItems(InfiniteScrollView2 list) =>
            Enumerable.Range(0, 100).Where(i => list.GetItem(i) is var cell && cell != null && cell.GetComponent<SelectableCell>()!.IsOn).ToList();
    }

    [Fact]
    public void Unfolded_row_pushes_the_others_down()
    {
        using var stage = new Stage();
        var list = CreateList<InfiniteScrollView_Variable>(columns: 1);
        var unfolded = -1;
        // Sets the size whenever a row is filled, so the unfolded row keeps its 340 when it
        // scrolls out and back.
        list._OnItemShow += (_, index) => list.SetItemSize(index, new(300, index == unfolded ? 340 : 300));
        list.Init(50, CreateCell());

        // Has to change before SetItemSize, because the handler above would otherwise give the row
        // 300 again if it ran.
        unfolded = 1;
        list.SetItemSize(unfolded, new(300, 340));

        // Only the rows after the unfolded one move: row 2 starts at 300 + 340 = 640.
        Assert.Equal([0, -300, -640, -940], Enumerable.Range(0, 4).Select(i => PositionOf(list.GetItem(i)!).Y));
        Assert.Equal(15_040, ((RectTransform)list.Transform).Size.Y); // 49 rows of 300, and one of 340
        list.SetContentPosByItemId(20);
        // Above row 20 are 19 rows of 300 and one of 340, which is 6040.
        Assert.Equal((20, -6040), (list.GetCurItemId(), PositionOf(list.GetItem(20)!).Y));
    }

    [Fact]
    public void Click_on_a_moving_list_only_stops_it()
    {
        using var stage = new Stage();
        var list = CreateList<InfiniteScrollView2>(columns: 1);
        var clicked = new List<int>();
        list._OnItemShow += (cell, index) =>
        {
            var button = cell.GetOrAddComponent<Button>();
            // Cells are reused for other rows. Without this, a click would also report the rows
            // that the cell showed before.
            button.Clicked.Clear();
            button.Clicked.Add(() => clicked.Add(index));
        };
        var cell = CreateCell();
        cell.AddComponent<Image>();
        list.Init(10_000, cell);
        stage.Pass(0.1);
        var middle = ((RectTransform)list.Transform.Parent!).ToScreen(default);

        // Drags the list and lets go of it, so that it continues to move.
        for (var i = 0; i <= 5; i++)
        {
            // Moves 60 pixels per step and lifts the finger at the last one, while it is still
            // fast.
            Input.Feed.Finger(0, middle + new Vector2(0, i * 60), isDown: i < 5);
            stage.Pass(1.0 / 30);
        }
        var firstAtRelease = list.GetCurItemId();
        stage.Pass(0.3);
        Assert.InRange(list.GetCurItemId(), firstAtRelease + 1, firstAtRelease + 20);
        stage.Tap(middle);
        var firstAfterStop = list.GetCurItemId();
        stage.Pass(0.5);
        // The tap stopped the list, so the first row stays the same and no button was clicked.
        Assert.Equal((firstAfterStop, 0), (list.GetCurItemId(), clicked.Count));

        stage.Tap(middle);
        stage.Tap(middle);
        Assert.Equal(2, clicked.Count);
        Assert.InRange(clicked[0], firstAfterStop, firstAfterStop + 4);
    }

    /// <summary>Creates a list in a view of 300 x 800 units.</summary>
    private static T CreateList<T>(int columns = 1, InfiniteScrollViewConstraint constraint = InfiniteScrollViewConstraint.FixedColumnCount) where T : InfiniteScrollView2, new()
    {
        var transform = new RectTransform { SizeDelta = new(300, 800) };
        var view = new SceneObject("view", transform, Stage.Panels.GetBaseCanvas().Transform).AddComponent<ScrollView>();
        var window = new RectTransform();
        _ = new SceneObject("window", window, transform);
        // The window follows the size of the view, so a test can resize both through the view
        // alone.
        window.Stretch();
        var content = new RectTransform();
        // The list sits on the content, so its own transform is what scrolls, and the view is two
        // parents above.
        var list = new SceneObject("content", content, window).AddComponent<T>();
        (view.Content, list.constraint, list.constraintCount) = (content, constraint, columns);
        return list;
    }

    /// <summary>Creates the template from which a list makes its cells.</summary>
    private static SceneObject CreateCell()
    {
        var cell = new SceneObject("cell", new RectTransform { SizeDelta = new(100, 100) });
        cell.AddComponent<SelectableCell>();
        cell.SetActive(false);
        return cell;
    }

    private static void Scroll(InfiniteScrollView2 list, float to) => ((RectTransform)list.Transform).AnchoredPosition = new(0, to);

    private static Vector2 PositionOf(SceneObject cell) => ((RectTransform)cell.Transform).AnchoredPosition;

    private static Vector2 ScaleOf(SceneObject cell) => new(cell.Transform.LocalScale.X, cell.Transform.LocalScale.Y);

    /// <summary>Records whether a cell is selected.</summary>
    private sealed class SelectableCell : Component, ISelectableItem
    {
        /// <summary>
        /// Belongs to the cell and not to its item, so the list has to set it again when the cell
        /// is reused.
        /// </summary>
        public bool IsOn { get; private set; }

        public void SetSelected(bool selected) => IsOn = selected;

        public int GetItemId() => 0;
    }
}
