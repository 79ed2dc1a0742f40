using MailMsg;
using Vantor.Sys.Mail;

namespace Vantor.UI.Mail;

/// <summary>Shows a single mail. If it contains a survey, the player can answer it, or see the answers to a survey of their own.</summary>
public sealed class MailContentPanel : UIBase_Tips
{
    // Height of the mail's text and gifts.
    private const float _heightWithoutSurvey = 456;
    private const float _heightAboveSurvey = 200;
    private const float _heightAboveSurveyWithGifts = 310;

    private SceneObject _rowTemplate = null!;
    private InfiniteScrollView2 _options = null!;
    private MAIL_INFO aMailInfo = new();

    /// <summary>Whether the votes of all players are shown; otherwise the player can answer.</summary>
    private bool isShowReply;

    /// <summary>Which options of the survey the player has selected, by index.</summary>
    private bool[] selResult = [];

    /// <summary>Raised when the player has claimed the gifts; the argument is the mail's id.</summary>
    public event Action<long>? ReceiveClickEvent;

    /// <summary>Raised when the player has answered the survey; the argument is the mail's id.</summary>
    public event Action<long>? SurveySendEvent;

    /// <summary>Raised when one of the panel's buttons closes it.</summary>
    public event Action? PanelCloseEvent;

    private MAIL_SURVEY? Survey => aMailInfo.IsSurvey == 1 ? aMailInfo.SurveyData : null;

    /// <summary>Whether several options can be selected.</summary>
    private bool isMulti => Survey!.Multi != 0;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Mail.Prefab.MailContentPanel_prefab;

    public override void OnCreate()
    {
        _rowTemplate = ABResourcesFolder.GetInstance().UI.Mail.Prefab.Mail_Option_prefab.LoadTemplate();
        _options = Controls.Get<InfiniteScrollView2>("Content");
        _options._OnItemShow += OnOptionShow;
        Controls.OnClick("Button_Close", Leave);
        Controls.OnClick("Button_Receive", OnReceiveClick);
        Controls.OnClick("Button_Confirm", OnConfirmClick);
    }

    /// <summary>Shows a mail from the game. It can contain the answers to a survey that the player has sent to the guild.</summary>
    public void InitSysMailContent(MAIL_INFO mail) => Show(mail, showReply: true);

    /// <summary>Shows a mail from a member of the guild. The mail can contain a survey.</summary>
    public void InitGuildMailContent(MAIL_INFO mail) => Show(mail, showReply: false);

    private void Show(MAIL_INFO mail, bool showReply)
    {
        const int mailText = 660060;
        const int surveyText = 682004;
        aMailInfo = mail;
        isShowReply = showReply;
        if (!mail.MailStatus.ReadFlag)
        {
            MailSys.GetInstance().MailOperation(mail.Id, MAIL_ACTION.MaRead, MAIL_TYPE.MtNone); // the server's answer changes the flag
        }
        selResult = new bool[Survey?.Options.Count ?? 0];
        Controls.Get("GO_Letter").GetOrAddComponent<MailDetails>().Show(mail, isAlone: true); // outside the mailbox
        var layout = Controls.Get<LayoutElement>("GO_Letter");
        var heightWithSurvey = mail.MergeRewardItem().Any() ? _heightAboveSurveyWithGifts : _heightAboveSurvey;
        layout.Min = layout.Preferred = layout.Preferred with { Y = Survey == null ? _heightWithoutSurvey : heightWithSurvey };
        Controls.Get("GO_Select").SetActive(Survey != null);
        Controls.Get<Label>("TitleTxt").Text = Text(Survey == null ? mailText : surveyText);
        _options.Init(selResult.Length, _rowTemplate);

        var secondsLeft = SysMgr.GetInstance().SecondsUntil(mail.SurveyExpiryDate);
        var canExpire = Survey != null && !showReply;
        Controls.Get<Label>("Text_Time1").Text = canExpire ? $"{Text(SharedTexts.TimeLeft)}{Colon}{UITools.GetInstance().FormateTime6(secondsLeft)}" : "";
        Controls.Get("Button_Receive").SetActive(mail.HasGifts());
        Controls.Get("Button_Confirm").SetActive(!mail.HasGifts());
        if (mail.MailStatus.ReplyFlag)
        {
            const int answeredText = 682036;
            Controls.Get("Button_Confirm").SetCaption(Text(answeredText));
        }
    }

    private void OnOptionShow(SceneObject row, int index)
    {
        var option = row.GetOrAddComponent<Mail_Option>(added =>
        {
            added.SetUnEdit(); // the player can select options, but not write them
            added.OptionClickEvent += OnOptionClick;
        });
        var survey = Survey!;
        var text = survey.Options[index];
        var votes = survey.Reply.GetValueOrDefault(text);
        var askedPlayers = isShowReply ? survey.ReceiversId.Count : 0; // with 0, the votes are hidden
        var hasAnswered = aMailInfo.MailStatus.ReplyFlag;
        option.InitOptionItem(index, text, votes, askedPlayers, hasAnswered);
        if (selResult[index])
        {
            option.SelState();
        }
    }

    private void OnOptionClick(int index, bool isChosen)
    {
        if (!isMulti)
        {
            Array.Clear(selResult);
        }
        selResult[index] = isChosen;
        _options.Init(selResult.Length, _rowTemplate, Refresh: true);
    }

    private void OnConfirmClick()
    {
        if (Survey != null && !isShowReply && !aMailInfo.MailStatus.ReplyFlag)
        {
            MailSys.GetInstance().RequestSurveyMail(aMailInfo.Id, from index in Enumerable.Range(0, selResult.Length) where selResult[index] select (uint)index);
            SurveySendEvent?.Invoke(aMailInfo.Id);
        }
        Leave();
    }

    private void OnReceiveClick()
    {
        if (!aMailInfo.MailStatus.GotFlag)
        {
            MailSys.GetInstance().MailOperation(aMailInfo.Id, MAIL_ACTION.MaGot, MAIL_TYPE.MtNone); // the type only matters for an operation on all mails
            ReceiveClickEvent?.Invoke(aMailInfo.Id);
        }
        Leave();
    }

    private void Leave()
    {
        PanelCloseEvent?.Invoke();
        Close();
    }
}
