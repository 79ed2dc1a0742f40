namespace Vantor.UI.CommonDialogBox;

/// <summary>A short text beside a control. The next click closes it.</summary>
public sealed class CommonTip : UIBase_Tips
{
    private const float _maxWidth = 460;

    private Label Text_Value = null!;

    private RectTransform TipTransform => (RectTransform)SkinObject.Transform;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.CommonDialogBox.CommonPanel.CommonTip_prefab;

    public override int NeedShowPanelBase() => TransparentBackground; // nothing is dimmed, but the next click only closes the tip

    public override void OnCreate() => Text_Value = Controls.Get<Label>("Text_Value");

    public void SetText(string text, Alignment alignment)
    {
        Text_Value.Text = text;
        Text_Value.Alignment = alignment;
        var size = Text_Value.Owner.GetOrAddComponent<LayoutElement>();
        size.Preferred = size.Preferred with { X = Math.Min(Text_Value.PreferredSize.X, _maxWidth) };
    }

    /// <summary>Sets the size of the tip. Depending on the fit modes, its width and height follow the text instead.</summary>
    public void SetSize(Vector2 size, FitMode horizontalFit, FitMode verticalFit)
    {
        var fitter = SkinObject.GetOrAddComponent<SizeFitter>();
        fitter.Width = horizontalFit;
        fitter.Height = verticalFit;
        TipTransform.SizeDelta = size;
        Layout.Rebuild(TipTransform);
    }

    /// <summary>Places the tip's pivot on a point, but keeps the whole tip on the screen.</summary>
    public void MoveTo(Vector3 world, Vector2 pivot) => TipPlace.Put(TipTransform, world, pivot);
}
