using GuildMsg;

namespace Vantor.UI.Guild;

/// <summary>A row with a guild in the list of all guilds.</summary>
public sealed class GuildListPanel_ListItem : SkinPart, ISelectableItem
{
    private int _index;

    /// <summary>Raised when the player clicks the guild (here called a league). The argument is its index in the list.</summary>
    public event Action<int>? LeagueItemClickEvent;

    /// <param name="guild">Null while the next page is being loaded.</param>
    public void InitItem(int index, GUILD_LIST_ITEM? guild)
    {
        const int openToAllText = 80088;
        const int byApprovalText = 80089;
        _index = index;
        Controls.Get("GO_Guild").SetActive(guild != null);
        Controls.Get("Text_Loading").SetActive(guild == null);
        if (guild == null)
        {
            return;
        }
        Controls.Get<Image>("Img_Flag").Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIconByIndex(guild.WarFlagIndex);
        Controls.Get<Label>("Txt_Name").Text = $"【{Label.Escape(guild.ShortName)}】{Label.Escape(guild.Name)}";
        Controls.Get<Label>("Txt_Power").Text = $"{guild.FightingPower}";
        Controls.Get<Label>("Txt_CurNum").Text = $"{guild.MemberCount}/{GuildSettingMgr.GetMaxMembers(guild.Level)}";
        Controls.Get<Label>("Txt_Language").Text = LanguageType.NameOf(guild.LanguageType);
        Controls.Get<Label>("Text_State").Text = Text(GuildSettingMgr.IsOpenToAll(guild.Flag) ? openToAllText : byApprovalText);
    }

    public void SetSelected(bool selected) => Controls.Get("Image_Sel").SetActive(selected);

    public int GetItemId() => _index;

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => LeagueItemClickEvent?.Invoke(_index));
}
