using GuildMsg;
using MailMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.Mail;

namespace Vantor.UI.Mail;

/// <summary>
/// The panel for writing a mail to members of the player's guild. The mail can contain a survey. If the server has refused the last mail, the panel
/// contains that mail again, without its recipients.
/// </summary>
public sealed class GuildMailSendPanel : UIBase_Panel
{
    /// <summary>Shortest time for answering a survey, in hours. Each further choice is twice as long.</summary>
    private const int _shortestHours = 4;

    /// <summary>Maximum number of options in a survey.</summary>
    private const int optionCount = 6;

    /// <summary>The options of the survey, as the player has typed them. Unused ones are empty.</summary>
    private readonly string[] editTxt = [.. Enumerable.Repeat("", optionCount)];

    private List<MailSendMember> mailSendMemberList = [];
    private List<long> sendUserId = [];
    private InputField _subject = null!;
    private InputField _content = null!;
    private Toggle isSurvey = null!;
    private TabCtrl _duration = null!;

    /// <summary>Seconds for which the survey can be answered.</summary>
    private long validTime => (_shortestHours << _duration.GetTabId()) * SysMgr.SecondsAnHour;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Mail.Prefab.GuildMailSendPanel_prefab;

    public override void OnCreate()
    {
        _subject = Controls.Get<InputField>("InputTheme");
        _subject.MaxLength = GlobalInfo.UnionMailTitleLimit;
        _content = Controls.Get<InputField>("InputContent");
        _content.MaxLength = GlobalInfo.UnionMailContentLimit;
        _content.Changed.Add(ShowLimit);
        ShowLimit("");
        var unsent = MailSys.GetInstance().UnsentGuildMail;
        _subject.Text = unsent?.Subject ?? "";
        _content.Text = unsent?.Content ?? "";
        InitSurvey(unsent?.SurveyData);
        CloseWith("Button_Close");
        Controls.OnClick("Button_Add", OnAddClick);
        Controls.OnClick("Button_Confirm", OnConfirmClick);
        this.HearResult(SysMessageTypes.SMT_Mail_SendResp, ShowSendResult);
    }

    /// <summary>Sets the guild's members, from whom the player chooses the recipients.</summary>
    public void InitMailView(IEnumerable<MEMBER_LIST_ITEM> members) =>
        mailSendMemberList = [.. from member in members where member.UserId != PlayerSys.OwnId select new MailSendMember(member)];

    /// <param name="unsent">The survey of the refused mail; null for none.</param>
    private void InitSurvey(MAIL_SURVEY? unsent)
    {
        unsent?.Options.CopyTo(editTxt, 0);
        var row = ABResourcesFolder.GetInstance().UI.Mail.Prefab.Mail_Option_prefab.LoadTemplate();
        var options = Controls.Get<InfiniteScrollView2>("Content");
        options._OnItemShow += OnOptionShow;
        options.Init(optionCount, row);
        _duration = Controls.Get("GO_Option").AddComponent<TabCtrl>();
        _duration.InitTab("SelectButton");
        for (var id = 0; id < _duration.GetTabCount(); id++)
        {
            _duration.GetTabObj(id)!.SetCaption((_shortestHours << id) + GameStringMgr.GetInstance().GetTime_H());
        }
        // The duration doubles from tab to tab.
        _duration.SetSelectedTab(unsent == null ? 0 : BitOperations.Log2((uint)(unsent.Duration / SysMgr.SecondsAnHour / _shortestHours)));
        Controls.Get<Toggle>("Button_Check").IsOn = unsent?.Multi == 1; // whether members can choose several options
        isSurvey = Controls.Get<Toggle>("Button_Survey");
        isSurvey.Changed.Add(Controls.Get("GO_ThemeSelect").SetActive); // despite its name, the column with the survey
        Controls.Get("GO_ThemeSelect").SetActive(false);
        isSurvey.IsOn = unsent != null;
    }

    private void OnOptionShow(SceneObject row, int index)
    {
        var option = row.GetOrAddComponent<Mail_Option>(added => added.EditTextFinishEvent += (id, text) => editTxt[id] = text);
        // The row can also show the votes for an option, but there are none yet.
        option.InitOptionItem(index, editTxt[index], count: 0, partakeCount: 0, isInvested: false);
    }

    private void ShowLimit(string text)
    {
        const int fewCharacters = 10;
        var limit = Controls.Get<Label>("Text_Limit");
        limit.Text = $"{text.Length} / {_content.MaxLength}";
        var isAlmostFull = text.Length >= _content.MaxLength - fewCharacters;
        limit.Color = Color.Parse(isAlmostFull ? "#FF8A7A" : "#A9B5D6");
    }

    private void OnAddClick()
    {
        var choice = UIMgr.instance.OpenPanel<GuildMailSelectPanel>();
        choice.CreateMember(mailSendMemberList);
        choice.CloseEvent += _ => this.IfThere(static panel => panel.SetRecipients()); // this panel may already have closed
    }

    private void SetRecipients()
    {
        var chosen = mailSendMemberList.Where(static member => member.IsSelected).Select(static member => member.Member).ToList();
        sendUserId = [.. chosen.Select(static member => (long)member.UserId)];
        Controls.Get<Label>("InputAddress").Text = Label.Escape(string.Concat(chosen.Select(static member => member.Name + ";")));
    }

    private void OnConfirmClick()
    {
        const int noRecipientText = 94021;
        const int noSubjectText = 94022;
        const int noMessageText = 94023;
        const int noOptionText = 682037;
        sendUserId.RemoveAll(static user => GuildSys.GetInstance().GetMember((ulong)user) == null); // if one has left since, the server would refuse the mail
        var surveyOptions = editTxt.Where(static text => text.Trim() != "").Distinct().ToList();
        if (sendUserId.Count == 0)
        {
            Toast(noRecipientText);
        }
        else if (_subject.Text == "")
        {
            Toast(noSubjectText);
        }
        else if (_content.Text == "")
        {
            Toast(noMessageText);
        }
        else if (isSurvey.IsOn && surveyOptions.Count == 0)
        {
            Toast(noOptionText);
        }
        else
        {
            Controls.Get<Button>("Button_Confirm").Interactable = false; // a second click would send the mail again
            MailSys.GetInstance().RequestSendGuildMail(new()
            {
                Subject = _subject.Text,
                Content = _content.Text,
                ReceiversId = { sendUserId },
                IsSurvey = isSurvey.IsOn ? 1 : 0,
                SurveyData = isSurvey.IsOn ? DescribeSurvey(surveyOptions) : null,
            });
        }
    }

    private MAIL_SURVEY DescribeSurvey(List<string> options) => new()
    {
        Options = { options },
        Multi = Controls.Get<Toggle>("Button_Check").IsOn ? 1 : 0,
        Duration = validTime,
    };

    private void ShowSendResult(int result)
    {
        const int mailSentText = 94049;
        const int notSentText = 64;
        Toast(result == 0 ? mailSentText : notSentText);
        var isNextMail = Controls.Get<Button>("Button_Confirm").Interactable; // the player has closed the panel before the answer, and opened it again
        if (!isNextMail)
        {
            Close();
        }
    }
}
