namespace Vantor.UI.Compents;

/// <summary>Always scales its element, content included, to the size of another element.</summary>
[ForContent]
public sealed class AutoScaleCtrl : Component
{
    /// <summary>The element whose size is adopted.</summary>
    public SceneObject BaseObj = null!;

    /// <summary>The element's own size, without its scale.</summary>
    private Vector2 _RawSize;

    /// <summary>Size of the other element when the scale was last adapted.</summary>
    private Vector2 _BaseSize;

    private RectTransform BaseRect => (RectTransform)BaseObj.Transform;

    /// <summary>Adapts the scale to the current size of the other element.</summary>
    public void ResetScale()
    {
        _BaseSize = BaseRect.Size;
        Transform.LocalScale = new Vector3(_BaseSize / _RawSize, 1);
    }

    protected override void Started()
    {
        _RawSize = ((RectTransform)Transform).Size;
        ResetScale();
    }

    protected override void LateFrame()
    {
        if (BaseRect.Size != _BaseSize)
        {
            ResetScale();
        }
    }
}
