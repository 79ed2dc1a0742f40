using MailMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.Mail;
using Vantor.UI.Main;

namespace Vantor.UI.Mail;

/// <summary>The mailbox, with tabs for mails from the game, battle reports, and mails from the guild.</summary>
public sealed class MailListPanel : UIBase_Panel
{
    private const int _systemTab = 0;
    private const int _warTab = 1;
    private const int _guildTab = 2;

    /// <summary>For each tab, the type of its mails and how many of them the mailbox can hold.</summary>
    private static readonly (MAIL_TYPE Type, int Limit)[] _tabs =
    [
        (MAIL_TYPE.MtSystem, GlobalInfo.SMailLimit),
        (MAIL_TYPE.MtBattlefield, GlobalInfo.BRMailLimit),
        (MAIL_TYPE.MtUnion, GlobalInfo.UnionMailLimit),
    ];

    /// <summary>Ids of mails whose gifts the player has claimed, until the server has confirmed it.</summary>
    private readonly HashSet<long> _claimed = [];

    private TabCtrl TabLeft = null!;
    private MailDetails _mailDetails = null!;
    private InfiniteScrollView3 _mailList = null!;
    private InfiniteScrollView2 _reports = null!;
    private SceneObject _mailRowTemplate = null!;
    private SceneObject _reportRowTemplate = null!;

    /// <summary>The mails of the selected tab.</summary>
    private List<MAIL_INFO> _mails = [];

    /// <summary>The mail that the player is reading; null for none.</summary>
    private MAIL_INFO? mailInfo;

    /// <summary>Begins when another mail takes the place of the shown one, because the player may still be clicking "Delete".</summary>
    private ClickPause _clickPause;

    /// <summary>Whether a request that changes the mailbox was sent, and hasn't been answered yet.</summary>
    private bool _isChangePending;

    /// <summary>Whether the first mail is selected when the mailbox has been loaded again.</summary>
    private bool _selectsFirst;

    /// <summary>Index of the tab that another screen has asked for, or null.</summary>
    private int? turnTabId;

    /// <summary>Id of the mail whose survey the player has just answered.</summary>
    private long _answeredMail;

    /// <summary>Raised when the player closes the mailbox; the argument is whether it still has unread mails or unclaimed gifts.</summary>
    public event Action<bool>? CheckRedPointEvent;

    private static MailSys Mails => MailSys.GetInstance();

    private static IEnumerable<MAIL_INFO> Mailbox => Mails.GetMailList()?.MailData ?? [];

    /// <summary>Opens the mailbox with the battle reports.</summary>
    public static void OpenReports() => UIMgr.instance.OpenPanel<MailListPanel>().SelectMailTabShow(_warTab);

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Mail.Prefab.MailListPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        var skins = ABResourcesFolder.GetInstance().UI.Mail.Prefab;
        _mailRowTemplate = skins.MailItem_prefab.LoadTemplate();
        _reportRowTemplate = skins.MailItem_War_prefab.LoadTemplate();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        _mailDetails = Controls.Get("GO_Letter").AddComponent<MailDetails>();
        _mailList = Controls.Get<InfiniteScrollView3>("LettersSV");
        _mailList._OnItemShow += OnMailShow;
        _mailList._OnGetItem += static (row, _) => row.GetComponent<MailItem>();
        _reports = Controls.Get<InfiniteScrollView2>("WarContentSV");
        _reports._OnItemShow += (row, index) => row.GetOrAddComponent<MailItem_War>().InitWarMailItem(_mails[index]);

        TabLeft = Controls.Get("TabLeft").AddComponent<TabCtrl>();
        TabLeft.InitTab("Btn_Tab");
        TabLeft.ItemClickEvent += static (_, tab) => tab != _guildTab || HasGuild(); // with false, the tab isn't selected
        TabLeft.ItemSelectEvent += (_, isSelected, _) =>
        {
            if (isSelected)
            {
                ShowTab(keepsSelection: false);
            }
        };

        Controls.ShowWhile("RedFlag1", static () => HasNewMail(MAIL_TYPE.MtSystem));
        Controls.ShowWhile("RedFlag3", static () => HasNewMail(MAIL_TYPE.MtUnion));

        Controls.OnClick("Button_Close", () =>
        {
            CheckRedPointEvent?.Invoke(GetRedPointFlag());
            Close();
        });
        Controls.OnClick("Button_Receive", () => OnReceiveClick(mailInfo!.Id));
        Controls.OnClick("Button_Survey", OnSurveyClick);
        Controls.OnClick("Button_Del", OnDelClick);
        Controls.OnClick("Button_OneKeyReceive", OnOneKeyReceiveClick);
        Controls.OnClick("Button_OneKeyRead", () => RequestChange(mailId: 0, MAIL_ACTION.MaBatchRead, MAIL_TYPE.MtBattlefield));
        Controls.OnClick("Button_OneKeyDelete", OnOneKeyDeleteClick);
        this.HearResult(SysMessageTypes.SMT_Mail_List, ShowMailbox);
        this.HearResult(SysMessageTypes.SMT_Mail_Action, ReloadAfterChange);
        this.HearResult(SysMessageTypes.SMT_Mail_Survey, ShowWhetherSurveyAnswerCounts);
        this.Hear(SysMessageTypes.SMT_GuildViewReturnMailList, OnGuildClosed);
        Controls.Get("GO_Letters").SetActive(false);
        Controls.Get("GO_Bottom").SetActive(false);
        Mails.RequestMail();
    }

    /// <summary>Loads the mailbox again and then opens a tab.</summary>
    public void SelectMailTabShow(int TabId)
    {
        turnTabId = TabId;
        Mails.RequestMail();
    }

    /// <summary>Whether a mail from the game or the guild is unread or has unclaimed gifts.</summary>
    public bool GetRedPointFlag() => HasNewMail(MAIL_TYPE.MtSystem) || HasNewMail(MAIL_TYPE.MtUnion);

    private static bool HasNewMail(MAIL_TYPE type) => Mailbox.Any(mail => (MAIL_TYPE)mail.Type == type && MailSys.IsCounted(mail) && (!mail.MailStatus.ReadFlag || mail.HasGifts()));

    /// <summary>Whether the player has a guild. If not, a message says so.</summary>
    private static bool HasGuild()
    {
        if (!PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.Guild))
        {
            return false;
        }
        if (!GuildSys.GetInstance().hasGuild)
        {
            Toast(SharedTexts.NoGuild);
        }
        return GuildSys.GetInstance().hasGuild;
    }

    /// <summary>Shows the guild's mails again when the player returns from the guild.</summary>
    private void OnGuildClosed()
    {
        if (TabLeft.GetTabId() == _guildTab && HasGuild())
        {
            ShowTab(keepsSelection: false);
        }
    }

    private void ShowMailbox(int result)
    {
        if (result != 0)
        {
            return;
        }
        ShowClaimedGifts();
        if (turnTabId is { } wanted)
        {
            turnTabId = null;
            TabLeft.SetSelectedTab(wanted);
        }
        if (TabLeft.GetTabId() >= 0)
        {
            // On the guild's tab, the first mail is always selected.
            ShowTab(keepsSelection: !_selectsFirst && TabLeft.GetTabId() != _guildTab);
            _selectsFirst = false;
            return;
        }
        var isGuildFirst = GuildSys.GetInstance().hasGuild && !Has(MAIL_TYPE.MtSystem) && Has(MAIL_TYPE.MtUnion);
        TabLeft.SetSelectedTab(isGuildFirst ? _guildTab : _systemTab);
        return;

        static bool Has(MAIL_TYPE type) => Mailbox.Any(mail => (MAIL_TYPE)mail.Type == type);
    }

    /// <summary>Loads the mailbox again after a request that has changed it.</summary>
    private void ReloadAfterChange(int result)
    {
        const int nothingToClaimText = 94019;
        if (result == (int)MailRetCode.Msg_Error_Mail_No_Rewards)
        {
            Toast(nothingToClaimText);
        }
        if (_isChangePending && result == 0)
        {
            Mails.RequestMail();
        }
        _isChangePending = false;
    }

    private void ShowWhetherSurveyAnswerCounts(int result)
    {
        const int notCountedText = 682015;
        const int countedText = 682038;
        Toast(result == 0 ? countedText : notCountedText);
        if (result == 0)
        {
            Mails.GetMail(_answeredMail)?.MailStatus.ReplyFlag = true;
        }
    }

    /// <summary>Returns the mails of a type: unread ones first, each group from the newest to the oldest.</summary>
    private static List<MAIL_INFO> MailSort(MAIL_TYPE type) =>
    [
        .. Mailbox.Where(mail => (MAIL_TYPE)mail.Type == type)
            .OrderBy(static mail => mail.MailStatus.ReadFlag)
            .ThenByDescending(static mail => mail.SendTime)
            .ThenByDescending(static mail => mail.Id)
            .Distinct(), // the server may have sent a mail twice
    ];

    /// <param name="keepsSelection">Whether the mail that the player is reading stays selected. Otherwise the first one is selected.</param>
    private void ShowTab(bool keepsSelection)
    {
        var tab = TabLeft.GetTabId();
        var (type, limit) = _tabs[tab];
        _mails = MailSort(type);
        Controls.Get<Label>("Text_Count").Text = $"{Text(SharedTexts.Count)}{_mails.Count}/{limit}";
        Controls.Get("GO_Letters").SetActive(_mails.Count > 0 && tab != _warTab);
        Controls.Get("GO_WarContent").SetActive(_mails.Count > 0 && tab == _warTab);
        Controls.Get("GO_Bottom").SetActive(_mails.Count > 0);
        Controls.Get("GO_NoItem").SetActive(_mails.Count == 0);
        Controls.Get("Button_OneKeyReceive").SetActive(tab == _systemTab);
        Controls.Get("Button_OneKeyRead").SetActive(tab == _warTab);
        if (tab == _warTab)
        {
            _reports.Init(_mails.Count, _reportRowTemplate);
            ShowMail(null);
            return;
        }
        var chosen = keepsSelection ? Math.Max(0, _mails.FindIndex(mail => mail.Id == mailInfo?.Id)) : 0;
        if (mailInfo != null && _mails.ElementAtOrDefault(chosen)?.Id != mailInfo.Id)
        {
            _clickPause = ClickPause.Begin();
        }
        _mailList.Init(_mails.Count, _mailRowTemplate, chosen);
        OnMailClick(chosen);
    }

    private void OnMailShow(SceneObject row, int index)
    {
        var item = row.GetOrAddComponent<MailItem>(added => added.MailItemClickEvent += OnMailClick);
        item.InitMailItem(index, _mails[index]);
    }

    private void OnMailClick(int index)
    {
        ShowMail(_mails.ElementAtOrDefault(index));
        _mailList.SetSelectedItem(index);
    }

    private void ShowMail(MAIL_INFO? mail)
    {
        mailInfo = mail;
        Controls.Get("Button_Del").SetActive(mail != null);
        Controls.Get("Button_Survey").SetActive(mail is { IsSurvey: 1, SurveyData: not null } && (IsSurveyResult(mail) || mail.SurveyExpiryDate > SysMgr.Now));
        Controls.Get("Button_Receive").SetActive(mail?.HasGifts() == true);
        if (mail != null)
        {
            MailSys.GetInstance().MarkAsRead(mail);
            _mailDetails.Show(mail);
        }
    }

    /// <summary>Shows the gifts that the player has claimed, once the server has confirmed it.</summary>
    private void ShowClaimedGifts()
    {
        var claimedMails = Mailbox.Where(mail => mail.MailStatus.GotFlag && _claimed.Remove(mail.Id)).ToList();
        if (claimedMails.Count == 0)
        {
            return;
        }
        var gains = from gift in claimedMails.SelectMany(static mail => mail.MergeRewardItem())
                    group gift.Num by gift.ItemId into amounts
                    orderby amounts.Key < 1, Math.Abs(amounts.Key) // items first, then resources, whose ids are negative
                    select new QuestReward { ItemId = amounts.Key, Num = (int)Math.Min(amounts.Sum(static amount => (long)amount), int.MaxValue) };
        RewardInfo.ShowGained(gains);
    }

    /// <summary>Requests a change of the mailbox, after which it is loaded again.</summary>
    /// <param name="mailId">Id of the mail; 0 for all mails of the type.</param>
    private void RequestChange(long mailId, MAIL_ACTION action, MAIL_TYPE type)
    {
        (_isChangePending, _selectsFirst) = (true, true);
        Mails.MailOperation(mailId, action, type);
    }

    private void OnReceiveClick(long mailId)
    {
        if (Mails.GetMail(mailId) is { MailStatus.GotFlag: true })
        {
            Toast(SharedTexts.Claimed);
            return;
        }
        Mails.MailOperation(mailId, MAIL_ACTION.MaGot, MAIL_TYPE.MtNone);
        OnClaimed(mailId);
    }

    /// <summary>Stores that the gifts of a mail were requested, so that they are shown once the mailbox has been loaded again.</summary>
    private void OnClaimed(long mailId)
    {
        _claimed.Add(mailId);
        (_isChangePending, _selectsFirst) = (true, false);
    }

    /// <summary>Whether a mail contains the results of a survey. Results come from the game, surveys from guild members.</summary>
    private static bool IsSurveyResult(MAIL_INFO mail) => (MAIL_TYPE)mail.Type == MAIL_TYPE.MtSystem;

    private void OnSurveyClick()
    {
        var survey = UIMgr.instance.OpenPanel<MailContentPanel>();
        survey.ReceiveClickEvent += OnClaimed;
        survey.SurveySendEvent += mailId => _answeredMail = mailId;
        if (IsSurveyResult(mailInfo!))
        {
            survey.InitSysMailContent(mailInfo!);
            return;
        }
        survey.InitGuildMailContent(mailInfo!);
    }

    private void OnOneKeyReceiveClick()
    {
        _claimed.UnionWith(_mails.Where(static mail => mail.HasGifts()).Select(static mail => mail.Id));
        RequestChange(mailId: 0, MAIL_ACTION.MaBatchGot, MAIL_TYPE.MtSystem);
    }

    private void OnDelClick()
    {
        const int claimFirstText = 94056;
        if (!_clickPause.IsOver)
        {
            return;
        }
        if (mailInfo!.HasGifts())
        {
            Toast(claimFirstText);
            return;
        }
        RequestChange(mailInfo!.Id, MAIL_ACTION.MaDel, MAIL_TYPE.MtNone);
    }

    private void OnOneKeyDeleteClick()
    {
        const int deleteAllReadText = 94018;
        var type = _tabs[TabLeft.GetTabId()].Type;
        MessagePanelMgr.GetInstance().Ask(Text(deleteAllReadText), () => RequestChange(mailId: 0, MAIL_ACTION.MaBatchDel, type));
    }
}
