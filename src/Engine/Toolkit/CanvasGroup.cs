namespace Vantor.Engine;

/// <summary>Sets the opacity of a subtree, and whether it takes touches. The subtree fades as one picture. Nested groups multiply their opacity.</summary>
[ForContent]
public sealed class CanvasGroup : Component
{
    [Saved] private float _alpha = 1;
    [Saved] private bool _interactable = true;
    [Saved] private bool _takesTouches = true;

    public CanvasGroup() => Scope = new OpacityScope(this);

    /// <summary>Opacity, 0 to 1. An invisible subtree still takes touches, unless <see cref="TakesTouches"/> is false.</summary>
    public float Alpha { get => _alpha; set => _alpha = Math.Clamp(value, 0, 1); }

    /// <summary>Whether the player can use the controls in the subtree. Doesn't change how they look.</summary>
    public bool Interactable { get => _interactable; set => _interactable = value; }

    /// <summary>Whether the subtree takes touches. If not, touches reach what lies behind it.</summary>
    public bool TakesTouches { get => _takesTouches; set => _takesTouches = value; }

    /// <summary>Applies the opacity when the subtree is drawn.</summary>
    internal OpacityScope Scope { get; }

    private protected override void ActiveChanged() => Display.MarkChanged();
}
