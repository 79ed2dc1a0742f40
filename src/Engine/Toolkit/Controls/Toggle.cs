namespace Vantor.Engine;

/// <summary>A switch with a mark that is visible while it is on.</summary>
[ForContent]
public class Toggle : Control, IPointerClick, ISubmit
{
    [Saved] private SceneObject? _mark;
    [Saved] private bool _isOn;
    [Saved] private ToggleGroup? _group;

    /// <summary>The object shown while the toggle is on.</summary>
    public SceneObject? Mark
    {
        get => _mark;
        set
        {
            _mark = value;
            ShowMark();
        }
    }

    /// <summary>Raised with the new state after every change by the player or by code, except by <see cref="SetQuietly"/>.</summary>
    public Listeners<bool> Changed { get; } = new();

    /// <summary>Whether the toggle is on. Setting it to false has no effect if the <see cref="Group"/> needs this toggle on.</summary>
    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value || (!value && _group != null && !_group.MaySwitchOff(this)))
            {
                return;
            }
            SetQuietly(value);
            if (value && _group != null)
            {
                _group.SwitchOffOthers(this);
            }
            Changed.Invoke(value);
        }
    }

    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            LeaveGroup();
            _group = value;
            JoinGroup();
        }
    }

    /// <summary>Switches without raising <see cref="Changed"/>, and without any effect on the other toggles of the group.</summary>
    public void SetQuietly(bool isOn)
    {
        _isOn = isOn;
        ShowMark();
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer) => Switch();

    void ISubmit.OnSubmit(PointerEvent pointer) => Switch();

    protected override void Activated()
    {
        ShowMark();
        JoinGroup();
    }

    protected override void Deactivated() => LeaveGroup();

    private void JoinGroup()
    {
        if (IsActive && _group != null)
        {
            _group.Add(this);
        }
    }

    private void LeaveGroup()
    {
        if (_group != null)
        {
            _group.Remove(this);
        }
    }

    private void Switch()
    {
        if (IsInteractable)
        {
            IsOn = !IsOn;
        }
    }

    private void ShowMark()
    {
        if (_mark != null)
        {
            _mark.SetActive(_isOn);
        }
    }
}
