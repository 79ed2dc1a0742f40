using Vantor.Controller.Sound;

namespace Vantor.UI.Compents;

/// <summary>A switch that shows one of two objects, depending on its state.</summary>
[ForContent]
public sealed class SwitchButton : Control, IPointerClick
{
    /// <summary>Despite its name, visible while the switch is off.</summary>
    public SceneObject? obj_on;

    /// <summary>Despite its name, visible while the switch is on.</summary>
    public SceneObject? obj_off;

    [Saved] private bool _isOn;

    public Listeners<bool> onValueChanged { get; } = new();

    /// <summary>Called before a click changes the switch. If it returns false, the switch stays as it is.</summary>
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

    /// <summary>Turns the switch on (true) or off (false).</summary>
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
