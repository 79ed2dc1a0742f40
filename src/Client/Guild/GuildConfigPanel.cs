using GuildMsg;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild;

/// <summary>The panel that shows either the applications to join the guild or the guild's log.</summary>
public sealed class GuildConfigPanel : UIBase_Panel
{
    /// <summary>The applications that the panel shows. An answered application stays here until the server has replied.</summary>
    private List<APPLY_LIST_ITEM> applyItemList = [];
    private List<GUILD_LOG_ITEM> logItemList = [];

    /// <summary>Ids of the players whose applications the player has answered since the server's last reply.</summary>
    private readonly HashSet<ulong> _answered = [];

    /// <summary>The player's latest answer to an application: true to accept, false to refuse.</summary>
    private bool isAgree;

    /// <summary>Begins when the server has replied, because other applications then move to where the player is clicking.</summary>
    private ClickPause _clickPause;

    /// <summary>Raised when the panel closes; the argument is whether applications are left.</summary>
    public event Action<bool>? ApplyListCountEvent;

    private static GuildSys Guild => GuildSys.GetInstance();

    /// <summary>Whether there are applications that the player may answer.</summary>
    public static bool HasApplications() => Guild is { hasGuild: true, GuildData: { } guild } && Applications.Count > 0 && GuildSettingMgr.CheckCanOperation(guild.GuildRank);

    private static IReadOnlyList<APPLY_LIST_ITEM> Applications => Guild.GuildData?.GuildMsgData?.ApplyList ?? [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab.GuildConfigPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close2");
        Controls.OnClick("Button_Refuse", static () => Guild.VerifyJoinGuild(application: null, agree: false, refuseAll: true));
        Controls.Get<InfiniteScrollView2>("CheckContent")._OnItemShow += FillApplicationRow;
        Controls.Get<InfiniteScrollView2>("LogContent")._OnItemShow += (row, index) => row.GetOrAddComponent<GuildConfigPanel_LogItem>().InitItem(logItemList[index]);
        Show("GO_NoItem", false);
    }

    /// <summary>Shows the applications to join, which were loaded with the guild's data.</summary>
    public void ShowCheckItem()
    {
        ShowMode(SharedTexts.Applications, showsApplications: true);
        ShowApplications();
        this.HearResult(SysMessageTypes.SMT_Guild_Verify, ShowReviewResult);
    }

    /// <summary>Shows the guild's log, newest entry first.</summary>
    public void ShowLogItem(IEnumerable<GUILD_LOG_ITEM> entries)
    {
        const int guildLogText = 80012;
        ShowMode(guildLogText, showsApplications: false);
        logItemList = [.. entries.OrderByDescending(static entry => entry.LogTime)];
        Controls.Get<InfiniteScrollView2>("LogContent").Init(
            logItemList.Count, ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab.GuildConfigPanel_LogItem_prefab.LoadTemplate());
    }

    public override void OnClosed()
    {
        ApplyListCountEvent?.Invoke(Applications.Count > 0);
        base.OnClosed();
    }

    private void Show(string control, bool isShown) => Controls.Get(control).SetActive(isShown);

    private void ShowMode(int title, bool showsApplications)
    {
        Controls.Get<Label>("TitleTxt").Text = Text(title);
        Show("GO_Check", showsApplications);
        Show("GO_Buttons", showsApplications);
        Show("GO_Log", !showsApplications);
    }

    private void ShowApplications()
    {
        applyItemList = [.. Applications];
        var count = applyItemList.Count;
        Show("GO_NoItem", count == 0);
        Show("GO_Buttons", count > 0);
        Controls.Get<InfiniteScrollView2>("CheckContent").Init(count, ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab.GuildConfigPanel_CheckItem_prefab.LoadTemplate(), Refresh: true);
    }

    private void FillApplicationRow(SceneObject row, int index)
    {
        var item = row.GetOrAddComponent<GuildConfigPanel_CheckItem>(added =>
        {
            added.OnLeagueCheckItemAgreeClickEvent += application => ReviewApplication(application, agree: true);
            added.OnLeagueCheckItemRefuseClickEvent += application => ReviewApplication(application, agree: false);
        });
        item.InitItem(applyItemList[index]);
    }

    /// <summary>Accepts or refuses an application, unless it has been answered already.</summary>
    private void ReviewApplication(APPLY_LIST_ITEM application, bool agree)
    {
        if (_clickPause.IsOver && _answered.Add(application.UserId))
        {
            isAgree = agree;
            // The guild may have been loaded again since, with new data about the player, or without the application.
            Guild.VerifyJoinGuild(Applications.FirstOrDefault(current => current.UserId == application.UserId) ?? application, agree);
        }
    }

    private void ShowReviewResult(int result)
    {
        const int acceptedText = 80054;
        const int alreadyMemberText = 80113;
        const int applicationGoneText = 80114;
        _answered.Clear();
        _clickPause = ClickPause.Begin();
        var text = (GuildRetCode)result switch
        {
            // None means no error. Only accepted applications have a message. If no applications are left, the panel shows its own text instead.
            GuildRetCode.Msg_Error_Guild_None => isAgree && Applications.Count > 0 ? Text(acceptedText) : "",
            GuildRetCode.Msg_Error_Guild_Member_Alread_Exist => Text(alreadyMemberText),
            GuildRetCode.Msg_Error_Guild_Member_Not_Exist or GuildRetCode.Msg_Error_Guild_Apply_Not_Exit => Text(applicationGoneText),
            _ => GuildRefusals.Of(result),
        };
        if (text != "")
        {
            Toast(text);
        }
        ShowApplications();
    }
}
