/*
 * Sets up a page with buttons for the sample panels, tiles that play animations and effects, a
 * text with links, and a long list. Fill does all of this in one pass. AddTile builds a tile for
 * an id and is told by a callback what a click does with the tile's picture: an animation is
 * played each time, while ToggleEffect switches an effect on and off. ToggleEffect judges by the
 * children of the picture alone, so nothing else may be placed below it.
 */
using Vantor.Engine;
using Vantor.UI;
using Vantor.UI.Mgr;
using Vantor.UI.Scroller;
using Vantor.UI.Scroller.Selection;
using Vantor.UI.UIAnimation;
using Vantor.UI.UIEffect;
using Vantor.UITxt;

namespace Vantor.Samples;

/// <summary>The gallery's page with panels on different layers, animations, effects, a text with links, and a long list.</summary>
internal static class GalleryPanels
{
    private const string _story =
        "Far out at sea lies an island with <color=#FFC93C>three towers</color>. <a href=\"tower\"><color=#4FA8F5>The tallest</color></a> is " +
        "older than its <a href=\"king\"><color=#4FA8F5>king</color></a>, and nobody knows who lit the fire in it. Hold a finger here for a while.";

    /// <summary>
    /// Pairs the id of an animation with the icon on its tile; the tiles for effects share a single
    /// icon instead.
    /// </summary>
    private static readonly (int Id, string Icon)[] _animations = [(20, "GestureTap"), (6, "FormatText"), (60, "Gift"), (63, "MessageText"), (77, "TreasureChest"), (135, "DiamondStone")];

    private static readonly int[] _effects = [10010, 10011, 10012, 10013, 10014, 20005, 20011, 20012, 20016, 20019, 20025, 20033];

    public static void Fill(ControlIndex controls)
    {
        controls.OnClick("Btn_Screen", () => UIMgr.instance.OpenPanel<SamplePanels.FirstScreen>());
        controls.OnClick("Btn_Full", () => UIMgr.instance.OpenPanel<SamplePanels.FullScreen>());
        controls.OnClick("Btn_Info", () => UIMgr.instance.OpenPanel<SamplePanels.Information>());
        controls.OnClick("Btn_Input", () => UIMgr.instance.OpenPanel<SamplePanels.Question>());
        controls.OnClick("Btn_Tips", () => UIMgr.instance.OpenPanel<SamplePanels.Hint>());
        controls.OnClick("Btn_Msg", () => UIMgr.instance.OpenPanel<SamplePanels.Message>());
        foreach (var (id, icon) in _animations)
        {
            // The loop variables are new in each round, so every tile keeps its own id. The
            // animation is given the picture and not the whole tile, which also holds the number.
            AddTile(controls.Get("GO_Animations"), id, icon, picture => UIAnimationPlayer.GetInstance().Play(picture, id));
        }
        foreach (var id in _effects)
        {
            AddTile(controls.Get("GO_Effects"), id, "Creation", picture => ToggleEffect(picture, id));
        }
        ShowTextWithLinks(controls);
        AddRows(controls);
    }

    /// <summary>Adds a tile with the number of an animation or effect, which plays it when clicked.</summary>
    private static void AddTile(SceneObject grid, int id, string icon, Action<SceneObject> play)
    {
        var cell = Add<Image>(grid.Transform);
        cell.Sprite = Theme.Current!.FindShape(name: "slot", tone: "q3"); // an empty cell; its tone doesn't matter
        var picture = Add<Image>(cell.Transform);
        (picture.Sprite, picture.TakesTouches) = (Theme.Current.FindIcon(icon), false);
        // Add has stretched the picture over the whole cell. These margins shrink it and leave
        // room for the number at the bottom.
        picture.RectTransform.Stretch(left: 20, bottom: 26, right: 20, top: 14);
        var number = Add<Label>(cell.Transform);
        (number.Text, number.FontSize, number.Alignment, number.TakesTouches) = (id.ToString(), 14, Alignment.LowerCenter, false);
        number.RectTransform.Stretch(bottom: 8);
        // The picture and the number don't take touches, so a click on them reaches the button on
        // the cell.
        cell.AddComponent<Button>().Clicked.Add(() => play(picture.Owner));
    }

    /// <summary>Plays an effect, or stops it if it is still there, since some effects never end by themselves.</summary>
    private static void ToggleEffect(SceneObject picture, int effect)
    {
        // Counts on a running effect being a child of the picture: without children, nothing is
        // playing and the effect can start.
        if (picture.Transform.ChildCount == 0)
        {
            UIEffectPlayer.GetInstance().PlayUIEffect(picture, effect);
            return;
        }
        for (var i = 0; i < picture.Transform.ChildCount; i++)
        {
            EngineObject.Destroy(picture.Transform.Child(i).Owner);
        }
    }

    /// <summary>
    /// Links and long presses write into the same label, which therefore shows only the latest of
    /// them.
    /// </summary>
    private static void ShowTextWithLinks(ControlIndex controls)
    {
        var story = controls.Get<VantorTextUGUI>("Text_Story");
        var touched = controls.Get<Label>("Text_Touched");
        story.Text = _story;
        story.onLinkSelection.Add(link => touched.Text = $"{link.Action}: {link.Text} ({link.Target})");
        story.onLongPress.Add(_ => touched.Text = "A long press");
    }

    private static void AddRows(ControlIndex controls)
    {
        // The entries can stay empty because SampleRow makes its text from the index of the row.
        // ToList creates them once, so the callback below hands out the same objects whenever it
        // is asked.
        var rows = Enumerable.Range(1, 10_000).Select(static _ => new SelectionData()).ToList();
        UIMgr.CreateSelectionScroller<SelectionData, SampleRow>(
            out var controller, new ScrollerSetting(Spacing: 4), controls.Get<ScrollView>("SV_Rows"), controls.Get("GO_Row"), () => rows);
        controller.SetCanSelection(true);
        controller.ReloadData();
    }

    /// <summary>
    /// Creates an object that is named after its graphic, lies on its parent's layer and fills the
    /// parent until the caller sets other margins.
    /// </summary>
    private static T Add<T>(Transform parent) where T : Graphic, new()
    {
        var transform = new RectTransform();
        var element = new SceneObject(typeof(T).Name, transform, parent) { Layer = parent.Owner.Layer };
        transform.Stretch();
        return element.AddComponent<T>();
    }
}
