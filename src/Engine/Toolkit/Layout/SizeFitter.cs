namespace Vantor.Engine;

/// <summary>How an element's size along one axis is determined.</summary>
public enum FitMode
{
    /// <summary>The size isn't changed.</summary>
    Unconstrained,
    /// <summary>The smallest size that the content can have.</summary>
    Min,
    /// <summary>The size that shows the content in full.</summary>
    Preferred,
}

/// <summary>Gives the element the size of its content.</summary>
public sealed class SizeFitter : LayoutPart
{
    [Saved] private FitMode _width;
    [Saved] private FitMode _height;

    public FitMode Width { get => _width; set => Set(ref _width, value); }

    public FitMode Height { get => _height; set => Set(ref _height, value); }

    internal FitMode ModeOn(int axis) => axis == 0 ? _width : _height;

    private protected override void ActiveChanged()
    {
        RectTransform.Fitter = IsActive ? this : null;
        base.ActiveChanged();
    }
}
