namespace Vantor.Engine;

/// <summary>Opacity and touch for a whole subtree, which fades as one picture. Groups inside groups multiply.</summary>
public sealed class CanvasGroup : Component
{
    [Saved] private float _alpha = 1;
    [Saved] private bool _interactable = true;
    [Saved] private bool _takesTouches = true;

    public CanvasGroup() => Scope = new OpacityScope(this);

    public float Alpha { get => _alpha; set => _alpha = Math.Clamp(value, 0, 1); }

    /// <summary>Off disables every control of the subtree.</summary>
    public bool Interactable { get => _interactable; set => _interactable = value; }

    /// <summary>Off lets touches through the whole subtree.</summary>
    public bool TakesTouches { get => _takesTouches; set => _takesTouches = value; }

    internal OpacityScope Scope { get; }

    private protected override void ActivityChanged() => Display.MarkChanged();
}
