namespace Vantor.Engine;

/// <summary>Opacity and touch for a whole subtree. Groups inside groups multiply.</summary>
public sealed class CanvasGroup : Component
{
    [Saved] private float _alpha = 1;
    [Saved] private bool _interactable = true;
    [Saved] private bool _takesTouches = true;

    public float Alpha { get => _alpha; set => _alpha = value; }

    /// <summary>Off disables every control of the subtree.</summary>
    public bool Interactable { get => _interactable; set => _interactable = value; }

    /// <summary>Off lets touches through the whole subtree.</summary>
    public bool TakesTouches { get => _takesTouches; set => _takesTouches = value; }
}
