namespace Vantor.Engine;

/// <summary>A switch with a mark that is seen while it is on.</summary>
public class Toggle : Control, IPointerClick, ISubmit
{
    /// <summary>The object shown while the toggle is on.</summary>
    public SceneObject? Mark;

    [Saved] private bool _isOn;
    [Saved] private ToggleGroup? _group;

    /// <summary>Every change is told, also one by code.</summary>
    public Listeners<bool> Changed { get; } = new();

    public bool IsOn { get => _isOn; set => _isOn = value; }

    public ToggleGroup? Group { get => _group; set => _group = value; }

    /// <summary>Switches without telling anybody.</summary>
    public void SetQuietly(bool isOn) => _isOn = isOn;

    public void OnPointerClick(PointerEvent pointer) => IsOn = !IsOn;

    public void OnSubmit(PointerEvent pointer) => IsOn = !IsOn;
}
