using Vantor.Controller.Sound;

namespace Vantor.UI.Compents;

/// <summary>A switch that shows what a press would do: one object while it is off, another while it is on.</summary>
public sealed class SwitchButton : Control, IPointerClick
{
    /// <summary>Seen while the switch is off: it turns it on.</summary>
    public SceneObject? obj_on;

    /// <summary>Seen while the switch is on.</summary>
    public SceneObject? obj_off;

    [Saved] private bool _isOn;

    public Listeners<bool> onValueChanged { get; } = new();

    /// <summary>Asked before the player's press switches; false refuses.</summary>
    public Func<bool>? onClick { get; set; }

    public bool isOn
    {
        get => _isOn;
        set
        {
            if (_isOn != value)
            {
                _isOn = value;
                Show();
                onValueChanged.Invoke(value);
            }
        }
    }

    public void SwitchState(bool value) => isOn = value;

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (!IsInteractable)
        {
            return;
        }
        if (onClick?.Invoke() != false)
        {
            isOn = !isOn;
        }
        SoundController.singleton.PlayNomalSelectedButton();
    }

    protected override void Created() => Show();

    private void Show()
    {
        if (obj_on != null)
        {
            obj_on.SetActive(!_isOn);
        }
        if (obj_off != null)
        {
            obj_off.SetActive(_isOn);
        }
    }
}
