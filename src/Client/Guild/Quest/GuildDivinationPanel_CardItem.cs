namespace Vantor.UI.Guild.Quest;

/// <summary>A card on the table. It lies face down until somebody turns it.</summary>
public sealed class GuildDivinationPanel_CardItem : Component
{
    private const float _turnSeconds = 0.5f;

    private ControlIndex _controls = null!;

    public event Action<GuildDivinationPanel_CardItem>? CardItemClickEvent;

    public int CardId { get; private set; }

    public void InitItem(int card, DivinationInfo? info)
    {
        CardId = card;
        if (info != null)
        {
            _controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Large(info.Icon);
            _controls.Get<Label>("Text_Name").Text = GameStringMgr.GetInstance().GetGameString(info.Desc1);
        }
    }

    public void Lock() => _controls.Get<Button>("GO_Back").Enabled = false;

    /// <summary>Turns the card over. Its face appears when it is seen from the edge.</summary>
    public void ClickRotate()
    {
        Lock();
        var place = _controls.Get("GO_Rotate").Transform;
        var angle = 0f;
        Tween.To(() => angle, value =>
        {
            angle = value;
            place.LocalEulerAngles = new Vector3(0, value, 0);
            _controls.Get("GO_Back").SetActive(value < 90);
            _controls.Get("GO_Front").SetActive(value >= 90);
        }, 180, _turnSeconds).SetTarget(this);
    }

    protected override void Created()
    {
        _controls = GetComponent<ControlIndex>()!;
        _controls.Get("GO_Front").SetActive(false);
        _controls.Get("GO_Front").Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        _controls.OnClick("GO_Back", () =>
        {
            ClickRotate();
            CardItemClickEvent?.Invoke(this);
        });
    }
}
