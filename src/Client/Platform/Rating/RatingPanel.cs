using Vantor.Sys.Guide;

namespace Vantor.UI.Account;

/// <summary>Asks whether the player likes the game. Players who do are led to the app store, others can write feedback.</summary>
public sealed class RatingPanel : UIBase_Panel
{
    private const int _gemItemId = -(int)ResourceType.RT_Gem; // a negative item id stands for a resource
    private const int _questionText = 1999;
    private const int _rateInStoreText = 1991;
    private const int _whatIsWrongText = 1990;

    private static IPlateform Platform => PlateformInterface.GetInstance().GetPlateformInterface();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.RatingPanel.Prefab.RatingPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Button_Like", () => ShowFollowUp(isHappy: true, _rateInStoreText));
        Controls.OnClick("Button_Unlike", () => ShowFollowUp(isHappy: false, _whatIsWrongText));
        Controls.OnClick("Button_Rating", () => Finish(Platform.AppRating_Like));
        Controls.OnClick("Button_Suggest", () => ShowPage("GO_Content_Suggest"));
        Controls.OnClick("Button_Submit", () => Finish()); // the written feedback isn't sent
    }

    public void Show()
    {
        Controls.Get<Label>("Text_Comment").Text = Text(_questionText);
        ShowPage("GO_Content_Like");
        Controls.Get("GO_Like").SetActive(true);
        Controls.Get("GO_Go").SetActive(false);
        var reward = Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>();
        reward.InitItem(index: 0, _gemItemId, Num: GlobalInfo.LinkReward2); // LinkReward2 is the number of gems for a rating
        reward.ExplainOnClick();
    }

    private void ShowPage(string shown)
    {
        foreach (var page in (ReadOnlySpan<string>)["GO_Content_Like", "GO_Content_Suggest"])
        {
            Controls.Get(page).SetActive(page == shown);
        }
    }

    private void ShowFollowUp(bool isHappy, int comment)
    {
        Controls.Get("GO_Like").SetActive(false);
        Controls.Get("GO_Go").SetActive(true);
        Controls.Get("GO_Happy").SetActive(isHappy);
        Controls.Get("Button_Rating").SetActive(isHappy);
        Controls.Get("GO_Thinking").SetActive(!isHappy);
        Controls.Get("Button_Suggest").SetActive(!isHappy);
        Controls.Get<Label>("Text_Comment").Text = Text(comment);
    }

    /// <summary>Claims the gems, runs the given action, and closes the panel.</summary>
    private void Finish(Action? action = null)
    {
        GuideSys.GetInstance().RequestGetRatingReward();
        action?.Invoke();
        Close();
    }
}
