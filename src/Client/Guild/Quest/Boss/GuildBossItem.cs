namespace Vantor.UI.Guild.Quest;

/// <summary>A boss in the list: awake, asleep or still locked.</summary>
public sealed class GuildBossItem : SkinPart, ISelectableItem
{
    private int _index;

    /// <summary>Raised when the player clicks the boss; the argument is its index in the list.</summary>
    public event Action<int>? GBossItemClickEvent;

    public static Sprite? PictureOf(GuildBossInfo boss) => UIResourcesMgr_Base.GetIconFromPath("UI/Guild/Sprite/BossIcon", $"B{boss.Icon}.png");

    public void Show(int index, GuildBossInfo boss, bool isLocked, bool isAwake)
    {
        _index = index;
        Controls.Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{boss.Lv}";
        Controls.Get<Label>("Text_Name").Text = Text(boss.Name);
        Controls.Get<Image>("Image_Icon").Sprite = PictureOf(boss);
        Controls.Get("GO_Mark").SetActive(isLocked);
        Controls.Get("GO_Fighting").SetActive(isAwake);
    }

    public void SetSelected(bool selected) => Controls.Get("Image_Sel").SetActive(selected);

    public int GetItemId() => _index;

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => GBossItemClickEvent?.Invoke(_index));
}
