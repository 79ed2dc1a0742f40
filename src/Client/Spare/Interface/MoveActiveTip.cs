namespace Vantor.UI.Main.BuildingTips;

/// <summary>
/// An indicator that fills up while the player holds a finger on a building. When it is full, it closes, and the building can be
/// moved. If the finger is lifted earlier, the caller has to close it.
/// </summary>
public sealed class MoveActiveTip : SkinPart
{
    /// <summary>Seconds until the indicator is full. This is a duration, not a speed.</summary>
    private const float _FillSpeed = 0.3f;

    /// <summary>Height of the indicator above the position that the caller gives.</summary>
    private const float _above = 120;

    /// <summary>Seconds since the indicator appeared.</summary>
    private float _fillAmount;

    /// <summary>Raised when the indicator is full, just before it closes.</summary>
    public event Action? OnCloseEvent;

    public void Show(Vector2 position) => Transform.LocalPosition = new Vector3(position + new Vector2(0, _above), 0);

    public void Close() => Destroy(Owner);

    protected override void Frame()
    {
        _fillAmount += Time.Delta;
        Controls.Get<Image>("Image_pro").FillAmount = _fillAmount / _FillSpeed; // both are seconds
        if (_fillAmount >= _FillSpeed)
        {
            OnCloseEvent?.Invoke();
            Close();
        }
    }
}
