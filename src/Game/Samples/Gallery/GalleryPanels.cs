using Vantor.Engine;
using Vantor.UI;
using Vantor.UI.Mgr;
using Vantor.UI.Scroller;
using Vantor.UI.Scroller.Selection;
using Vantor.UI.UIAnimation;
using Vantor.UITxt;

namespace Vantor.Samples;

/// <summary>The page of the framework itself.</summary>
internal static class GalleryPanels
{
    private const string _story =
        "Far out at sea lies an island with <color=#FFC93C>three towers</color>. <a href=\"tower\"><color=#4FA8F5>The tallest</color></a> is " +
        "older than its <a href=\"king\"><color=#4FA8F5>king</color></a>, and nobody knows who lit the fire in it. Hold a finger here for a while.";

    private static readonly (int Id, string Icon)[] _animations = [(20, "GestureTap"), (6, "FormatText"), (60, "Gift"), (63, "MessageText"), (77, "TreasureChest"), (135, "DiamondStone")];

    public static void Fill(ControlIndex controls)
    {
        controls.OnClick("Btn_Screen", () => UIMgr.instance.OpenPanel<SamplePanels.FirstScreen>());
        controls.OnClick("Btn_Full", () => UIMgr.instance.OpenPanel<SamplePanels.FullScreen>());
        controls.OnClick("Btn_Info", () => UIMgr.instance.OpenPanel<SamplePanels.Information>());
        controls.OnClick("Btn_Input", () => UIMgr.instance.OpenPanel<SamplePanels.Question>());
        controls.OnClick("Btn_Tips", () => UIMgr.instance.OpenPanel<SamplePanels.Hint>());
        controls.OnClick("Btn_Msg", () => UIMgr.instance.OpenPanel<SamplePanels.Message>());
        AddAnimations(controls.Get("GO_Animations"));
        TellStory(controls);
        AddRows(controls);
    }

    /// <summary>A tile for each animation, which plays it.</summary>
    private static void AddAnimations(SceneObject grid)
    {
        foreach (var (id, icon) in _animations)
        {
            var cell = Add<Image>(grid.Transform);
            cell.Sprite = Theme.Current!.FindShape("slot", "q3");
            var shown = Add<Image>(cell.Transform);
            (shown.Sprite, shown.TakesTouches) = (Theme.Current.FindIcon(icon), false);
            shown.RectTransform.Stretch(26, 32, 26, 20);
            var name = Add<Label>(cell.Transform);
            (name.Text, name.FontSize, name.Alignment, name.TakesTouches) = (id.ToString(), 16, Alignment.LowerCenter, false);
            name.RectTransform.Stretch(bottom: 8);
            cell.AddComponent<Button>().Clicked.Add(() => UIAnimationPlayer.GetInstance().Play(shown.Owner, id));
        }
    }

    private static void TellStory(ControlIndex controls)
    {
        var story = controls.Get<VantorTextUGUI>("Text_Story");
        var touched = controls.Get<Label>("Text_Touched");
        story.Text = _story;
        story.onLinkSelection.Add(link => touched.Text = $"{link.Action}: {link.Text} ({link.Target})");
        story.onLongPress.Add(_ => touched.Text = "A long press");
    }

    private static void AddRows(ControlIndex controls)
    {
        var rows = Enumerable.Range(1, 10_000).Select(static _ => new SelectionData()).ToList();
        UIMgr.CreateSelectionScroller<SelectionData, SampleRow>(
            out var controller, new ScrollerSetting(Spacing: 4), controls.Get<ScrollView>("SV_Rows"), controls.Get("GO_Row"), () => rows);
        controller.SetCanSelection(true);
        controller.ReloadData();
    }

    private static T Add<T>(Transform parent) where T : Graphic, new()
    {
        var place = new RectTransform();
        var made = new SceneObject(typeof(T).Name, place, parent) { Layer = parent.Owner.Layer };
        place.Stretch();
        return made.AddComponent<T>();
    }
}
