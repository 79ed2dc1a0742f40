using Assets.Scripts.Sys.Guild;
using GuildMsg;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild;

/// <summary>The administration tab of the guild's screen. Some of its buttons need a certain rank.</summary>
public sealed partial class GuildViewPanel_ConfigView : GuildView
{
    /// <summary>The buttons that need a certain rank. The functions are called with the player's rank.</summary>
    private readonly List<(string Button, Func<int, bool> IsAllowed)> _restrictedButtons = [];

    /// <summary>Whether the player has asked for the applications, which arrive with the guild's data, a <see cref="GUILD_INFO"/>.</summary>
    private bool isGetCheckList;

    /// <summary>Raised when the player wants to leave the guild.</summary>
    public event Action? OnOutButtonClickEvent;

    /// <summary>Raised when the player wants to read the guild's log.</summary>
    public event Action? RequestLogEvent;

    /// <summary>Whether the player has asked for the applications and hasn't seen them yet.</summary>
    public bool IsGetCheckList() => isGetCheckList;

    /// <summary>Makes <see cref="IsGetCheckList"/> false. Call this when the player sees the applications.</summary>
    public void SetGetCheckFlag() => isGetCheckList = false;

    public override void ShowGuildInfo(GUILD_INFO guild, IReadOnlyList<MEMBER_LIST_ITEM> members, int selfRank)
    {
        foreach (var (button, isAllowed) in _restrictedButtons)
        {
            Controls.Get(button).SetGrey(!isAllowed(selfRank));
        }
    }

    protected override void Created()
    {
        OnClick("Button_Setting", GuildSettingMgr.CheckCanOperation, static () => UIMgr.instance.OpenPanel<GuildCreateModifyPanel>().ShowModifyInfo());
        OnClick("Button_Check", GuildSettingMgr.CheckCanOperation, () =>
        {
            isGetCheckList = true;
            GuildSys.GetInstance().RequestGuildInfo();
        });
        OnClick("Button_Update", GuildSettingMgr.CheckIsMasterOrDeputy, static () =>
        {
            Post(SysMessageTypes.SMT_GuildView_HideUpdateRedPoint, 0, false); // the player sees now that the guild can be upgraded
            UIMgr.instance.OpenPanel<GuildUpgradeView>();
        });
        Controls.OnClick("Button_Log", () => RequestLogEvent?.Invoke());
        Controls.OnClick("Button_Pos", static () => UIMgr.instance.OpenPanel<GuildPurviewPanel>()); // what each rank may do
        Controls.OnClick("Button_Garrison", static () => Toast(SharedTexts.ComingSoon));
        Controls.OnClick("Button_Union", static () =>
        {
            var guilds = UIMgr.instance.OpenPanel<GuildListPanel>();
            guilds.HideTitle();
            guilds.RequestLeagueList(EM_LanguageType.E_ALL, GetGuildListType.GgltAll, name: "");
        });
        // R80007 is the right to change the guild's territory. RequestLockEdit opens the territory.
        OnClick("Button_Territory", static rank => SchemeMgr.singleton.GetGuildInfoMgr().HasRight(rank, RightType.R80007), static () => GuildBuildingSys.GetInstance().RequestLockEdit(Lock: true));
        Controls.OnClick("Button_Out", () => OnOutButtonClickEvent?.Invoke());
    }

    private void OnClick(string button, Func<int, bool> isAllowed, Action open)
    {
        _restrictedButtons.Add((button, isAllowed));
        Controls.OnClick(button, () =>
        {
            if (isAllowed(GuildSys.GetInstance().GuildData!.GuildRank))
            {
                open();
                return;
            }
            Toast(SharedTexts.RankTooLow);
        });
    }
}
