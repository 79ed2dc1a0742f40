namespace Vantor.UI.Main.BuildingTips;

/// <summary>Fills up while a finger rests on a building, which is in hand then.</summary>
public sealed class MoveActiveTip : SkinPart
{
    /// <summary>Seconds until it is full.</summary>
    public const float _FillSpeed = 0.3f;

    private const float _above = 120;

    private float _fillAmount;

    public void Show(Vector2 place) => Transform.LocalPosition = new Vector3(place + new Vector2(0, _above), 0);

    protected override void Frame()
    {
        _fillAmount += Time.Delta;
        Controls.Get<Image>("Image_pro").FillAmount = _fillAmount / _FillSpeed;
        if (_fillAmount >= _FillSpeed)
        {
            Destroy(Owner);
        }
    }
}
