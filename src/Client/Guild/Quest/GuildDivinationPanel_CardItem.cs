namespace Vantor.UI.Guild.Quest;

/// <summary>A card on the divination screen. It is face down until it is turned over.</summary>
public sealed class GuildDivinationPanel_CardItem : SkinPart
{
    private const float _turnSeconds = 0.5f;

    public event Action<GuildDivinationPanel_CardItem>? CardItemClickEvent;

    /// <summary>Id of the card in the design table.</summary>
    public int CardId { get; private set; }

    /// <param name="info">The card's row in the design table; null leaves its face empty.</param>
    public void InitItem(int card, DivinationInfo? info)
    {
        CardId = card;
        if (info != null)
        {
            Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Large(info.Icon);
            Controls.Get<Label>("Text_Name").Text = Text(info.Desc1);
        }
    }

    /// <summary>Prevents the player from turning the card over.</summary>
    public void Lock() => Controls.Get<Button>("GO_Back").Enabled = false;

    /// <summary>Turns the card over. Its face appears halfway, when the card is seen edge-on.</summary>
    public void ClickRotate()
    {
        Lock();
        var transform = Controls.Get("GO_Rotate").Transform;
        var angle = 0f;
        Tween.To(() => angle, value =>
        {
            angle = value;
            transform.LocalEulerAngles = new Vector3(0, value, 0);
            Controls.Get("GO_Back").SetActive(value < 90);
            Controls.Get("GO_Front").SetActive(value >= 90);
        }, 180, _turnSeconds).SetTarget(this);
    }

    protected override void Created()
    {
        Controls.Get("GO_Front").SetActive(false);
        Controls.Get("GO_Front").Transform.LocalEulerAngles = new Vector3(0, 180, 0); // otherwise the face would be mirrored when the card is turned over
        Controls.OnClick("GO_Back", () =>
        {
            ClickRotate();
            CardItemClickEvent?.Invoke(this);
        });
    }
}
