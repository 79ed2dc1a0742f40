namespace Vantor.Engine;

/// <summary>What all controls share: they can be disabled, and are grey then.</summary>
public abstract class Control : Component
{
    [Saved] private bool _interactable = true;

    /// <summary>Off greys the control and refuses its touches.</summary>
    public bool Interactable { get => _interactable; set => _interactable = value; }

    public RectTransform RectTransform => (RectTransform)Transform;
}
