using Vantor.Data.Materials;

namespace Vantor.UI;

/// <summary>Extension methods for the parts of a skin.</summary>
public static class SkinExtension
{
    /// <summary>Greys out a picture, or restores it. A grey button can still be clicked, to tell the reason.</summary>
    public static void SetGrey(this Graphic picture, bool isGrey) => picture.Material = isGrey ? MaterialMgr.GetInstance().GetUIGrayMaterial() : null;

    /// <summary>Sets the caption of a button or a tab, which is the text on it.</summary>
    public static void SetCaption(this SceneObject button, string text) => button.Transform.Find("Text")!.Owner.GetComponent<Label>()!.Text = text;

    /// <summary>
    /// Sets the caption of a button to that of a menu entry. Uses the id of the entry's text, because the label of a hidden entry can still be in the
    /// former language.
    /// </summary>
    public static void CopyCaption(this SceneObject button, SceneObject entry) =>
        button.SetCaption(Text(entry.Transform.Find("Text")!.Owner.GetComponent<GlobalizationTextCtrl>()!.TextID));

    /// <summary>Greys out all pictures of a button, or restores their colours.</summary>
    public static void SetGrey(this SceneObject button, bool isGrey)
    {
        foreach (var picture in button.GetComponentsInChildren<Image>(includeInactive: true))
        {
            picture.SetGrey(isGrey);
        }
    }

    /// <summary>
    /// Makes a scroll view as high as its content, and returns the new height: at least <paramref name="minHeight"/>, at most 400
    /// points. Higher content scrolls.
    /// </summary>
    public static float FitScrollView(this ControlIndex controls, string scrollView, float minHeight)
    {
        const float maxHeight = 400;
        var view = controls.Get<ScrollView>(scrollView);
        Layout.Rebuild((RectTransform)controls.Transform);
        var frame = view.Transform.Parent!.Owner.GetComponent<LayoutElement>()!; // the scroll view fills this element
        frame.Min = frame.Preferred = frame.Preferred with { Y = Math.Clamp(view.Content!.Size.Y, minHeight, maxHeight) };
        view.Content.AnchoredPosition = view.Content.AnchoredPosition with { Y = 0 };
        return frame.Preferred.Y;
    }

    /// <summary>Loads the template from which cells are created.</summary>
    public static SceneObject LoadTemplate(this AssetInfo cell) => AssetBundleLoader.GetInstance().SyncLoadAsset<SceneObject>(cell)!;

    /// <summary>Returns the named controls of a row, a cell or another part made from a skin.</summary>
    public static ControlIndex Controls(this SceneObject part) => part.GetComponent<ControlIndex>()!;
}
