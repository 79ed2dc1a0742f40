using Vantor.Sys.Guide;
using Vantor.Tools;
using Vantor.UI.Account;

namespace Vantor.UI.Main;

/// <summary>
/// The gems for answering a survey, linking the account to another one and rating the game. In names, <c>Link</c> means the link to the survey, and
/// <c>Bind</c> the linking of the account.
/// </summary>
public sealed class GemGifts : MainCorner
{
    private const int _surveyText = 50;
    private const int _accountText = 678109;

    /// <summary>Whether the player's account is linked to another one.</summary>
    private bool HasBind;

    /// <summary>Raised when a button has appeared or disappeared.</summary>
    public event Action? Changed;

    private static GuideSys Guide => GuideSys.GetInstance();

    /// <summary>Shows the button of the survey while the player can open the survey or claim its reward.</summary>
    public void CheckLinkReward()
    {
        const uint openedFlag = 1; // the player has opened the survey, but hasn't claimed the gems
        var flag = Guide.GetLinkFlag();
        var isAvailable = flag == openedFlag || (flag == 0 && VersionManager.Investigate_URL != "");
        Controls.Get("Button_Investigate").SetActive(isAvailable && PlayerSys.GetInstance().CheckFunctionOpened(Feature.Survey));
        Controls.Get<Label>("Text_Investigate").Text = Text(flag == 0 ? _surveyText : SharedTexts.YourReward);
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Investigate", OnInvestigateClick);
        Controls.OnClick("Btn_AccountBindReward", OnAccountBindRewardClick);
        this.HearResult(SysMessageTypes.SMT_Guide_LinkReward, ShowSurveyReward);
        this.HearResult(SysMessageTypes.SMT_Guide_RatingReward, static Result => ShowGems(Result, GlobalInfo.LinkReward2)); // for rating the game
        this.HearResult(SysMessageTypes.SMT_Guide_BindReward, ShowAccountReward);
        this.HearResult(SysMessageTypes.SMT_PLATE_BindStatus_Vantor, UpdateAccountStatus);
        this.HearResult(SysMessageTypes.SMT_PLATE_BindStatus_FB, UpdateAccountStatus);
        PlateformInterface.GetInstance().GetPlateformInterface().RequestBindStatus();
    }

    /// <param name="Result">The server's result code; 0 for success.</param>
    private static void ShowGems(int Result, int count)
    {
        if (Result == 0)
        {
            RewardInfo.ShowGained([new() { ItemId = -(int)ResourceType.RT_Gem, Num = count }]);
        }
    }

    /// <summary>Shows how many gems the player can gain, with a button that leads to the task.</summary>
    private static void OfferGems(int title, int text, int gems, MessageInfoWithItemPanel.OKCallback go)
    {
        var offer = UIMgr.instance.OpenPanel<MessageInfoWithItemPanel>();
        offer.Show(Text(text), -(int)ResourceType.RT_Gem, gems);
        offer.ShowTitle(Text(title));
        offer.ShowButton(Text(SharedTexts.Go));
        offer.OnOKCallback += go;
    }

    private void OnInvestigateClick()
    {
        const int answerSurveyText = 36;
        if (Guide.GetLinkFlag() != 0)
        {
            RequestSurveyReward();
            return;
        }
        OfferGems(_surveyText, answerSurveyText, GlobalInfo.LinkReward, () =>
        {
            RequestSurveyReward();
            App.OpenLink(VersionManager.Investigate_URL);
        });
    }

    /// <summary>Tells the server that the player opens the survey. If the server has already been told, claims the gems.</summary>
    private void RequestSurveyReward()
    {
        Guide.RequestLinkReward();
        Controls.Get("Button_Investigate").SetActive(false);
    }

    private void ShowSurveyReward(int Result)
    {
        const uint claimedFlags = 3; // opened and claimed
        CheckLinkReward(); // shows the button again, unless the gems were claimed
        Changed?.Invoke();
        if (Guide.GetLinkFlag() == claimedFlags)
        {
            ShowGems(Result, GlobalInfo.LinkReward);
        }
    }

    /// <summary>Handles the message that tells whether the account is linked. Only platforms with accounts send this message.</summary>
    /// <param name="Result">1 if the account is linked.</param>
    private void UpdateAccountStatus(int Result)
    {
        HasBind |= Result == 1;
        CheckAccountBindReward();
    }

    /// <summary>Shows the button for linking the account until its gems have been claimed.</summary>
    private void CheckAccountBindReward()
    {
        var isClaimed = Guide.CheckAccountBindReward();
        Controls.Get("Btn_AccountBindReward").SetActive(!isClaimed);
        Controls.ShowWhile("Image_AccountBindReward", () => HasBind);
        Controls.Get<Label>("Text_AccountBindReward").Text = Text(HasBind ? SharedTexts.YourReward : _accountText);
        Changed?.Invoke();
    }

    private void OnAccountBindRewardClick()
    {
        const int linkAccountText = 92621;
        if (HasBind)
        {
            Guide.RequestBindReward();
            return;
        }
        OfferGems(_accountText, linkAccountText, GlobalInfo.AccountBindingAward, static () => UIMgr.instance.OpenPanel<BindThirdAcountPanel>());
    }

    /// <summary>
    /// Hides the button, and shows the claimed gems. If the server has refused them, the next <see cref="UpdateAccountStatus"/> shows the button again.
    /// </summary>
    private void ShowAccountReward(int Result)
    {
        Controls.Get("Btn_AccountBindReward").SetActive(false);
        Changed?.Invoke();
        ShowGems(Result, GlobalInfo.AccountBindingAward);
    }
}
