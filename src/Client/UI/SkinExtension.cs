using Vantor.Data.Materials;

namespace Vantor.UI;

/// <summary>What screens do with the parts of their skins.</summary>
public static class SkinExtension
{
    /// <summary>Grey is what can't be used now. A grey button may still be pressed, to tell why.</summary>
    public static void SetGrey(this Graphic picture, bool isGrey) => picture.Material = isGrey ? MaterialMgr.GetInstance().GetUIGrayMaterial() : null;

    /// <summary>What stands on a button or a tab.</summary>
    public static void SetCaption(this SceneObject button, string text) => button.Transform.Find("Text")!.Owner.GetComponent<Label>()!.Text = text;

    /// <summary>All of a button looks closed, or open again.</summary>
    public static void SetGrey(this SceneObject button, bool isGrey)
    {
        foreach (var picture in button.GetComponentsInChildren<Image>(includeInactive: true))
        {
            picture.SetGrey(isGrey);
        }
    }

    /// <summary>The sheet that holds a scroll view gets as high as what stands in it, within these limits; more of it scrolls.</summary>
    /// <returns>How high it is now.</returns>
    public static float FitSheet(this ControlIndex controls, string scrollView, float least, float most)
    {
        var view = controls.Get<ScrollView>(scrollView);
        Layout.Rebuild((RectTransform)controls.Transform);
        var sheet = view.Transform.Parent!.Owner.GetComponent<LayoutElement>()!;
        sheet.Min = sheet.Preferred = sheet.Preferred with { Y = Math.Clamp(view.Content!.Size.Y, least, most) };
        view.Content.AnchoredPosition = view.Content.AnchoredPosition with { Y = 0 };
        return sheet.Preferred.Y;
    }

    /// <summary>What a list or a slot makes its cells from.</summary>
    public static SceneObject LoadTemplate(this AssetInfo cell) => AssetBundleLoader.GetInstance().SyncLoadAsset<SceneObject>(cell)!;

    /// <summary>The named controls of a row, a cell or another part made from a skin.</summary>
    public static ControlIndex Controls(this SceneObject part) => part.GetComponent<ControlIndex>()!;
}
