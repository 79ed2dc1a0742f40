using MailMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.Mail;
using Vantor.UI.Main;

namespace Vantor.UI.Mail;

/// <summary>The mailbox: letters of the game, reports of battles, and letters within the guild.</summary>
public sealed class MailListPanel : UIBase_Panel
{
    private const int _system = 0;
    private const int _war = 1;
    private const int _guild = 2;

    private static readonly (MAIL_TYPE Type, int Limit)[] _tabs =
    [
        (MAIL_TYPE.MtSystem, GlobalInfo.SMailLimit),
        (MAIL_TYPE.MtBattlefield, GlobalInfo.BRMailLimit),
        (MAIL_TYPE.MtUnion, GlobalInfo.UnionMailLimit),
    ];

    /// <summary>Mails whose gifts have been asked for, until they are there.</summary>
    private readonly HashSet<long> _claimed = [];

    private TabCtrl TabLeft = null!;
    private MailLetter _letter = null!;
    private InfiniteScrollView3 _letters = null!;
    private InfiniteScrollView2 _reports = null!;
    private SceneObject _letterRow = null!;
    private SceneObject _reportRow = null!;

    /// <summary>Those of the chosen tab.</summary>
    private List<MAIL_INFO> _mails = [];
    private MAIL_INFO? mailInfo;

    /// <summary>Something has been asked for that changes the mailbox.</summary>
    private bool _isChanging;

    /// <summary>The first letter is chosen then; else the one that is open stays.</summary>
    private bool _beginsAnew;

    /// <summary>The tab that another screen has asked for.</summary>
    private int? turnTabId;

    /// <summary>The survey that the player has just answered.</summary>
    private long _answered;

    /// <summary>The player closes the mailbox; told whether something still waits in there.</summary>
    public event Action<bool>? CheckRedPointEvent;

    private static MailSys Mails => MailSys.GetInstance();

    private static IEnumerable<MAIL_INFO> Mailbox => Mails.GetMailList()?.MailData ?? [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Mail.Prefab.MailListPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        var skins = ABResourcesFolder.GetInstance().UI.Mail.Prefab;
        _letterRow = skins.MailItem_prefab.LoadTemplate();
        _reportRow = skins.MailItem_War_prefab.LoadTemplate();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        _letter = Controls.Get("GO_Letter").AddComponent<MailLetter>();
        _letters = Controls.Get<InfiniteScrollView3>("LettersSV");
        _letters._OnItemShow += OnLetterShow;
        _letters._OnGetItem += static (row, _) => row.GetComponent<MailItem>();
        _reports = Controls.Get<InfiniteScrollView2>("WarContentSV");
        _reports._OnItemShow += (row, index) => row.GetOrAddComponent<MailItem_War>().InitWarMailItem(_mails[index]);

        TabLeft = Controls.Get("TabLeft").AddComponent<TabCtrl>();
        TabLeft.InitTab("Btn_Tab");
        TabLeft.ItemClickEvent += static (_, tab) => tab != _guild || HasGuild();
        TabLeft.ItemSelectEvent += (_, isSelected, _) =>
        {
            if (isSelected)
            {
                ShowTab(staysOpen: false);
            }
        };

        Controls.OnClick("Button_Close", () =>
        {
            CheckRedPointEvent?.Invoke(GetRedPointFlag());
            Close();
        });
        Controls.OnClick("Button_Receive", () => OnReceiveClick(mailInfo!.Id));
        Controls.OnClick("Button_Survey", OnSurveyClick);
        Controls.OnClick("Button_Del", OnDelClick);
        Controls.OnClick("Button_OneKeyReceive", OnOneKeyReceiveClick);
        Controls.OnClick("Button_OneKeyRead", () => Change(0, MAIL_ACTION.MaBatchRead, MAIL_TYPE.MtBattlefield));
        Controls.OnClick("Button_OneKeyDelete", OnOneKeyDeleteClick);
        this.HearResult(SysMessageTypes.SMT_Mail_List, On_SMT_Mail_List);
        this.HearResult(SysMessageTypes.SMT_Mail_Action, On_SMT_Mail_Action);
        this.HearResult(SysMessageTypes.SMT_Mail_Survey, On_SMT_Mail_Survey);
        this.Hear(SysMessageTypes.SMT_Mail_Unread, ShowDots);
        this.Hear(SysMessageTypes.SMT_GuildViewReturnMailList, OnGuildClosed);
        Controls.Get("GO_Letters").SetActive(false);
        Controls.Get("GO_Bottom").SetActive(false);
        Mails.RequestMail();
    }

    /// <summary>Opens a tab as soon as the mailbox has been looked at again.</summary>
    public void SelectMailTabShow(int TabId)
    {
        turnTabId = TabId;
        Mails.RequestMail();
    }

    public bool GetRedPointFlag() => Controls.Get("RedFlag1").ActiveSelf || Controls.Get("RedFlag3").ActiveSelf;

    private static bool HasGuild()
    {
        if (!PlayerSys.GetInstance().AskForFunction(FunctionOpenType.联盟))
        {
            return false;
        }
        if (!GuildSys.GetInstance().hasGuild)
        {
            Toast(SharedTexts.NoGuild);
        }
        return GuildSys.GetInstance().hasGuild;
    }

    /// <summary>The player comes back from his guild, whose letters are shown anew. The other tabs stay as they are.</summary>
    private void OnGuildClosed()
    {
        if (TabLeft.GetTabId() == _guild && HasGuild())
        {
            ShowTab(staysOpen: false);
        }
    }

    private void On_SMT_Mail_List(int Result)
    {
        if (Result != 0)
        {
            return;
        }
        ShowDots();
        ShowGains();
        if (turnTabId is { } wanted)
        {
            turnTabId = null;
            TabLeft.SetSelectedTab(wanted);
        }
        if (TabLeft.GetTabId() >= 0)
        {
            ShowTab(staysOpen: !_beginsAnew && TabLeft.GetTabId() != _guild);
            _beginsAnew = false;
            return;
        }
        var isGuildFirst = GuildSys.GetInstance().hasGuild && !Has(MAIL_TYPE.MtSystem) && Has(MAIL_TYPE.MtUnion);
        TabLeft.SetSelectedTab(isGuildFirst ? _guild : _system);
        return;

        static bool Has(MAIL_TYPE type) => Mailbox.Any(mail => (MAIL_TYPE)mail.Type == type);
    }

    /// <summary>Reading changes nothing else. After all other requests the mailbox is looked at again, if they weren't refused.</summary>
    private void On_SMT_Mail_Action(int Result)
    {
        const int nothingToTake = 94019;
        if (Result == (int)MailRetCode.Msg_Error_Mail_No_Rewards)
        {
            Toast(nothingToTake);
        }
        if (_isChanging && Result == 0)
        {
            Mails.RequestMail();
        }
        _isChanging = false;
    }

    private void On_SMT_Mail_Survey(int Result)
    {
        const int notCounted = 682015;
        const int counted = 682038;
        Toast(Result == 0 ? counted : notCounted);
        if (Result == 0)
        {
            Mails.GetMail(_answered)?.MailStatus.ReplyFlag = true;
        }
    }

    /// <summary>Unread mails first, the newest on top.</summary>
    private static List<MAIL_INFO> MailSort(MAIL_TYPE type) =>
        [.. Mailbox.Where(mail => (MAIL_TYPE)mail.Type == type).OrderBy(static mail => mail.MailStatus.ReadFlag).ThenByDescending(static mail => mail.SendTime).ThenByDescending(static mail => mail.Id).Distinct()];

    /// <param name="staysOpen">The letter that the player is reading stays chosen, else the first one is.</param>
    private void ShowTab(bool staysOpen)
    {
        const int count = 2;
        var tab = TabLeft.GetTabId();
        var (type, limit) = _tabs[tab];
        _mails = MailSort(type);
        Controls.Get<Label>("Text_Count").Text = $"{Text(count)}{_mails.Count}/{limit}";
        Controls.Get("GO_Letters").SetActive(_mails.Count > 0 && tab != _war);
        Controls.Get("GO_WarContent").SetActive(_mails.Count > 0 && tab == _war);
        Controls.Get("GO_Bottom").SetActive(_mails.Count > 0);
        Controls.Get("GO_NoItem").SetActive(_mails.Count == 0);
        Controls.Get("Button_OneKeyReceive").SetActive(tab == _system);
        Controls.Get("Button_OneKeyRead").SetActive(tab == _war);
        if (tab == _war)
        {
            _reports.Init(_mails.Count, _reportRow);
            ShowMail(null);
            return;
        }
        var chosen = staysOpen ? Math.Max(0, _mails.FindIndex(mail => mail.Id == mailInfo?.Id)) : 0;
        _letters.Init(_mails.Count, _letterRow, chosen);
        OnLetterClick(chosen);
    }

    private void OnLetterShow(SceneObject row, int index)
    {
        if (!row.TryGetComponent<MailItem>(out var item))
        {
            item = row.AddComponent<MailItem>();
            item.MailItemClickEvent += OnLetterClick;
        }
        item.InitMailItem(index, _mails[index]);
    }

    private void OnLetterClick(int index)
    {
        ShowMail(_mails.ElementAtOrDefault(index));
        _letters.SetSelectedItem(index);
    }

    private void ShowMail(MAIL_INFO? mail)
    {
        mailInfo = mail;
        Controls.Get("Button_Del").SetActive(mail != null);
        Controls.Get("Button_Survey").SetActive(mail is { IsSurvey: 1, SurveyData: not null } && (IsResult(mail) || mail.SurveyExpiryDate > SysMgr.Now));
        Controls.Get("Button_Receive").SetActive(mail?.HasGifts() == true);
        if (mail != null)
        {
            _letter.Show(mail);
        }
    }

    private void ShowDots()
    {
        Controls.Get("RedFlag1").SetActive(Waits(MAIL_TYPE.MtSystem));
        Controls.Get("RedFlag3").SetActive(Waits(MAIL_TYPE.MtUnion));

        static bool Waits(MAIL_TYPE type) => Mailbox.Any(mail => (MAIL_TYPE)mail.Type == type && (!mail.MailStatus.ReadFlag || mail.HasGifts()));
    }

    /// <summary>Tells what the player has got out of his mails, now that the server has said so.</summary>
    private void ShowGains()
    {
        var emptied = Mailbox.Where(mail => mail.MailStatus.GotFlag && _claimed.Remove(mail.Id)).ToList();
        if (emptied.Count == 0)
        {
            return;
        }
        var gains = from gift in emptied.SelectMany(static mail => mail.MergeRewardItem())
                    group gift.Num by gift.ItemId into amounts
                    orderby amounts.Key < 1, Math.Abs(amounts.Key)
                    select new QuestReward { ItemId = amounts.Key, Num = (int)Math.Min(amounts.Sum(static amount => (long)amount), int.MaxValue) };
        RewardInfo.ShowGained(gains);
    }

    private void Change(long mailId, MAIL_ACTION action, MAIL_TYPE type)
    {
        (_isChanging, _beginsAnew) = (true, true);
        Mails.MailOperation(mailId, action, type);
    }

    private void OnReceiveClick(long mailId)
    {
        const int claimed = 34;
        if (Mails.GetMail(mailId) is { MailStatus.GotFlag: true })
        {
            Toast(claimed);
            return;
        }
        Mails.MailOperation(mailId, MAIL_ACTION.MaGot, MAIL_TYPE.MtNone);
        OnClaimed(mailId);
    }

    private void OnClaimed(long mailId)
    {
        _claimed.Add(mailId);
        (_isChanging, _beginsAnew) = (true, false);
    }

    /// <summary>Of surveys: what others have answered. It can be looked at for good, a question only as long as it can be answered.</summary>
    private static bool IsResult(MAIL_INFO mail) => (MAIL_TYPE)mail.Type == MAIL_TYPE.MtSystem;

    private void OnSurveyClick()
    {
        var survey = UIMgr.instance.OpenPanel<MailContentPanel>();
        survey.ReceiveClickEvent += OnClaimed;
        survey.SurveySendEvent += mailId => _answered = mailId;
        if (IsResult(mailInfo!))
        {
            survey.InitSysMailContent(mailInfo!);
            return;
        }
        survey.InitGuildMailContent(mailInfo!);
    }

    private void OnOneKeyReceiveClick()
    {
        _claimed.UnionWith(_mails.Where(static mail => mail.HasGifts()).Select(static mail => mail.Id));
        Change(0, MAIL_ACTION.MaBatchGot, MAIL_TYPE.MtSystem);
    }

    private void OnDelClick()
    {
        const int takeGiftsFirst = 94056;
        if (mailInfo!.HasGifts())
        {
            Toast(takeGiftsFirst);
            return;
        }
        Change(mailInfo!.Id, MAIL_ACTION.MaDel, MAIL_TYPE.MtNone);
    }

    private void OnOneKeyDeleteClick()
    {
        const int deleteAllRead = 94018;
        var type = _tabs[TabLeft.GetTabId()].Type;
        MessagePanelMgr.GetInstance().Ask(Text(deleteAllRead), () => Change(0, MAIL_ACTION.MaBatchDel, type));
    }
}
