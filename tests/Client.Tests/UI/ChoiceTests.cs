using R3;
using Vantor.UI;
using Vantor.UI.DiffHeight;
using Vantor.UI.Scroller;
using Vantor.UI.Scroller.Selection;

namespace Vantor.Tests.UI;

/// <summary>Tests long lists, and groups in which only one element can be selected.</summary>
public sealed class ChoiceTests
{
    private const int _viewHeight = 280;

    [Fact]
    public void Selected_row_stays_selected_while_the_list_scrolls()
    {
        using var stage = new Stage();
        var rows = Enumerable.Range(0, 1000).Select(static _ => new SelectionData()).ToList();
        var changes = new List<(int, bool)>();
        var view = MakeView();
        var cell = new SceneObject("cell", new RectTransform { SizeDelta = new(100, 50) });
        var list = UIMgr.CreateSelectionScroller<SelectionData, Cell>(
            out var controller, new ScrollerSetting(Spacing: 10), view, cell, () => rows, (index, isSelected) => changes.Add((index, isSelected)));
        controller.ReloadData();
        Assert.Equal(5, view.Content!.ChildCount); // only visible rows have a cell

        CellOf(2).Selected = true;
        Assert.Empty(controller.SelectedCells); // rows can't be selected before SetCanSelection
        controller.SetCanSelection(true);
        CellOf(2).Selected = true;
        CellOf(4).Selected = true;

        Assert.Equal([4], controller.SelectedCells);
        Assert.Equal([(2, true), (4, true)], changes);
        Assert.Equal((false, true, false), (rows[2].Selected, rows[4].Selected, CellOf(2).Selected));
        list.JumpTo(500);
        Assert.False(CellOf(500).Selected);
        list.JumpTo(4);
        Assert.True(CellOf(4).Selected);
        controller.UnselectAll();
        Assert.Equal((false, false, 0), (CellOf(4).Selected, rows[4].Selected, controller.SelectedCells.Count));

        Cell CellOf(int index) => list.CellOf(index)!.GetComponent<Cell>()!;
    }

    [Fact]
    public void Rows_have_different_heights_and_new_ones_are_scrolled_to()
    {
        using var stage = new Stage();
        const int gap = 150; // so large that the last row is outside of the view, but its height must count, too
        Line.Rows = [new(), new(), new()];
        var view = MakeView();
        var cell = new SceneObject("cell", new RectTransform { SizeDelta = new(100, 50) });
        var list = UIMgr.CreateDiffHeightScroller<DiffSizeCellData, Line>(out var controller, new ScrollerSetting(Spacing: gap), view, cell, static () => Line.Rows);
        Assert.Equal(100 + 200 + 300 + (2 * gap), view.Content!.Size.Y);

        controller.AddNewRow();
        Assert.Equal((4, 1000 + (3 * gap), _viewHeight), (Line.Rows.Count, (int)view.Content.Size.Y, (int)((RectTransform)view.Transform).Size.Y));
        Assert.NotNull(list.CellOf(3));
        Assert.Null(list.CellOf(0));
    }

    [Fact]
    public void Selection_group_informs_its_other_members_of_changes()
    {
        Card[] cards = [new(), new(), new()];
        using (new SingleSelectionController<Card, int>(cards, nameof(Card.eStatus)))
        {
            cards.ToList().ForEach(static card => card.Heard.Clear()); // the group has informed them of the first values
            cards[1].eStatus.Value = 7;
        }
        cards[1].eStatus.Value = 8; // not reported, because the group has ended

        Assert.Equal([[7], [], [7]], cards.Select(static card => card.Heard));
    }

    private static ScrollView MakeView()
    {
        var transform = new RectTransform { SizeDelta = new(100, _viewHeight) };
        var view = new SceneObject("view", transform, Stage.Panels.GetBaseCanvas().Transform).AddComponent<ScrollView>();
        var content = new RectTransform { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1) };
        _ = new SceneObject("content", content, transform);
        view.Content = content;
        return view;
    }

    private sealed class Cell : SelectionCellView;

    /// <summary>A row whose height depends on its index: 100, 200, 300 and so on.</summary>
    private sealed class Line : CellView
    {
        public static List<DiffSizeCellData> Rows = [];

        public override void SetDataIndex(int index)
        {
            base.SetDataIndex(index);
            Rows[index].cellSize = (index + 1) * 100;
        }
    }

    private sealed class Card : ISingleSelection<int>
    {
        public readonly ReactiveProperty<int> eStatus = new();

        /// <summary>The new values of other cards, as the group has reported them.</summary>
        public List<int> Heard { get; } = [];

        public void OtherValueChanged(int _obj) => Heard.Add(_obj);
    }
}
