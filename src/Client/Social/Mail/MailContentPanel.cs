using MailMsg;
using Vantor.Sys.Mail;

namespace Vantor.UI.Mail;

/// <summary>A letter with a survey: the player answers it, or sees what the others have answered to his own.</summary>
public sealed class MailContentPanel : UIBase_Tips
{
    private const int _timeLeft = 45;

    /// <summary>The height of the letter above the answers.</summary>
    private const float _withoutGifts = 200;
    private const float _withGifts = 310;

    private SceneObject _row = null!;
    private InfiniteScrollView2 _options = null!;
    private MAIL_INFO aMailInfo = new();
    private bool isShowReply;
    private bool[] selResult = [];

    /// <summary>The player wants what lies in the mail.</summary>
    public event Action<MAIL_INFO>? ReceiveClickEvent;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Mail.Prefab.MailContentPanel_prefab;

    public override void OnCreate()
    {
        _row = ABResourcesFolder.GetInstance().UI.Mail.Prefab.Mail_Option_prefab.LoadTemplate();
        _options = Controls.Get<InfiniteScrollView2>("Content");
        _options._OnItemShow += OnOptionShow;
        CloseWith("Button_Close");
        Controls.OnClick("Button_Receive", () =>
        {
            ReceiveClickEvent?.Invoke(aMailInfo);
            Close();
        });
        Controls.OnClick("Button_Confirm", OnConfirmClick);
    }

    /// <summary>The results of a survey of the player's own.</summary>
    public void InitSysMailContent(MAIL_INFO mail) => Show(mail, showReply: true);

    /// <summary>A survey that the player is to answer.</summary>
    public void InitGuildMailContent(MAIL_INFO mail) => Show(mail, showReply: false);

    private void Show(MAIL_INFO mail, bool showReply)
    {
        aMailInfo = mail;
        isShowReply = showReply;
        selResult = new bool[mail.SurveyData.Options.Count];
        Controls.Get("GO_Letter").GetOrAddComponent<MailLetter>().Show(mail);
        var room = Controls.Get<LayoutElement>("GO_Letter");
        room.Min = room.Preferred = room.Preferred with { Y = mail.GetGifts().Any() ? _withGifts : _withoutGifts };
        _options.Init(selResult.Length, _row);

        var left = SysMgr.GetInstance().SecondsUntil(mail.SurveyExpiryDate);
        Controls.Get<Label>("Text_Time1").Text = showReply ? "" : $"{Text(_timeLeft)}{Colon}{UITools.GetInstance().FormateTime6(left)}";
        Controls.Get("Button_Receive").SetActive(mail.HasGifts());
        Controls.Get("Button_Confirm").SetActive(!mail.HasGifts());
        if (mail.MailStatus.ReplyFlag)
        {
            const int answered = 682036;
            Controls.Get("Button_Confirm").SetCaption(Text(answered));
        }
    }

    private void OnOptionShow(SceneObject row, int index)
    {
        if (!row.TryGetComponent<Mail_Option>(out var option))
        {
            option = row.AddComponent<Mail_Option>();
            option.SetUnEdit();
            option.OptionClickEvent += OnOptionClick;
        }
        var survey = aMailInfo.SurveyData;
        var text = survey.Options[index];
        option.InitOptionItem(index, text, survey.Reply.GetValueOrDefault(text), isShowReply ? survey.ReceiversId.Count : 0, aMailInfo.MailStatus.ReplyFlag);
        if (selResult[index])
        {
            option.SelState();
        }
    }

    private void OnOptionClick(int index, bool isChosen)
    {
        const int severalAnswers = 1;
        if (aMailInfo.SurveyData.Multi != severalAnswers)
        {
            Array.Clear(selResult);
        }
        selResult[index] = isChosen;
        _options.Init(selResult.Length, _row, Refresh: true);
    }

    private void OnConfirmClick()
    {
        if (!isShowReply && !aMailInfo.MailStatus.ReplyFlag)
        {
            MailSys.GetInstance().RequestSurveyMail(aMailInfo.Id, from index in Enumerable.Range(0, selResult.Length) where selResult[index] select (uint)index);
        }
        Close();
    }
}
