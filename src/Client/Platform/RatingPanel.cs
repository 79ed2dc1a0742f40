using Vantor.Sys.Guide;

namespace Vantor.UI.Account;

/// <summary>Asks how the player likes the game. Either answer brings the reward; who likes it may say so in the store, too.</summary>
public sealed class RatingPanel : UIBase_Panel
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.RatingPanel.Prefab.RatingPanel_prefab;

    public override void OnCreate()
    {
        const int thanks = 1991;
        const int whatIsMissing = 1990;
        CloseWith("Btn_Close");
        Controls.OnClick("Button_Like", () => GoOn(thanks, "Button_Rating"));
        Controls.OnClick("Button_Unlike", () => GoOn(whatIsMissing, "Button_Suggest"));
        Controls.OnClick("Button_Rating", () =>
        {
            Answer();
            PlateformInterface.GetInstance().GetPlateformInterface().AppRating_Like();
        });
        Controls.OnClick("Button_Suggest", () => ShowPage(isSuggestion: true));
        Controls.OnClick("Button_Submit", Answer);
    }

    public void Show()
    {
        const int question = 1999;
        ShowPage(isSuggestion: false);
        Controls.Get<Label>("Text_Comment").Text = Text(question);
        Controls.Get("GO_Like").SetActive(true);
        Controls.Get("GO_Go").SetActive(false);
        var reward = Controls.Get("GoodsItem").AddComponent<GoodsItem>();
        reward.ExplainOnClick();
        reward.InitItem(0, -(int)ResourceType.RT_Gem, GlobalInfo.LinkReward2);
    }

    /// <param name="way">The one button that there is now.</param>
    private void GoOn(int comment, string way)
    {
        Controls.Get<Label>("Text_Comment").Text = Text(comment);
        Controls.Get("GO_Like").SetActive(false);
        Controls.Get("GO_Go").SetActive(true);
        foreach (var button in (string[])["Button_Rating", "Button_Suggest"])
        {
            Controls.Get(button).SetActive(button == way);
        }
    }

    private void ShowPage(bool isSuggestion)
    {
        Controls.Get("GO_Content_Like").SetActive(!isSuggestion);
        Controls.Get("GO_Content_Suggest").SetActive(isSuggestion);
    }

    private void Answer()
    {
        GuideSys.GetInstance().RequestGetRatingReward();
        Close();
    }
}
