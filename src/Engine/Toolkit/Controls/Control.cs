namespace Vantor.Engine;

/// <summary>Base class of all controls. A control can be disabled (<see cref="Interactable"/>), and is then shown in grey.</summary>
public abstract class Control : Component
{
    [Saved] private bool _interactable = true;

    /// <summary>Whether the player can use the control. If not, the control is grey with everything in it.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable != value)
            {
                _interactable = value;
                Display.MarkChanged();
            }
        }
    }

    /// <summary>Whether the control is active, and <see cref="Interactable"/> is true for it and for each active <see cref="CanvasGroup"/> around it.</summary>
    public bool IsInteractable
    {
        get
        {
            for (var transform = Transform; _interactable && IsActive && transform != null; transform = transform.Parent)
            {
                if (transform.Owner.TryGetComponent<CanvasGroup>(out var group) && group.Enabled && !group.Interactable)
                {
                    return false;
                }
            }
            return _interactable && IsActive;
        }
    }

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>Draws the control in grey while it is disabled.</summary>
    internal GreyScope Scope { get; } = new();

    /// <summary>Whether a touch on the middle of the control would reach it, rather than a panel in front of it.</summary>
    public bool IsUncovered() => IsHitAt(RectTransform.ToScreen(RectTransform.Rect.Center));

    /// <summary>Whether a touch at a screen point would reach the control.</summary>
    private protected bool IsHitAt(Vector2 screenPoint)
    {
        var hit = Pointers.HitFirst(screenPoint);
        return hit != null && hit.Transform.IsChildOf(Transform);
    }

    private protected override void ActiveChanged() => Display.MarkChanged();
}
