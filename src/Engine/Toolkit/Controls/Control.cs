namespace Vantor.Engine;

/// <summary>What all controls share: they can be disabled, and are grey then.</summary>
public abstract class Control : Component
{
    [Saved] private bool _interactable = true;

    /// <summary>Off greys the control with all that it holds, and refuses its touches.</summary>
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

    /// <summary>Neither the control nor a group above it is disabled.</summary>
    public bool IsInteractable
    {
        get
        {
            for (var place = Transform; _interactable && IsActive && place != null; place = place.Parent)
            {
                if (place.Owner.TryGetComponent<CanvasGroup>(out var group) && group.Enabled && !group.Interactable)
                {
                    return false;
                }
            }
            return _interactable && IsActive;
        }
    }

    public RectTransform RectTransform => (RectTransform)Transform;

    internal GreyScope Scope { get; } = new();

    private protected override void ActivityChanged() => Display.MarkChanged();
}
