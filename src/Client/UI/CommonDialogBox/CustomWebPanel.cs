using System.Collections;
using Vantor.SDK;

namespace Vantor.UI.CommonDialogBox;

/// <summary>Shows the text of a web page, such as an agreement. A button opens the page in the browser.</summary>
public sealed class CustomWebPanel : UIBase_Info
{
    private const int _pageNotReachedText = 690003;

    private string _url = "";
    private Label _page = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.CommonDialogBox.CommonPanel.CustomWebPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        _page = Controls.Get<Label>("Text_Page");
        CloseWith("Btn_Close2");
        Controls.OnClick("Btn_Browser", () => PrivateLink.OpenInBrowser(_url));
        Log.Info("OnSMT_PLATE_SignAgrement_Show:OnCreate");
        this.Hear(SysMessageTypes.SMT_PLATE_SignAgrement_Show, OnSMT_PLATE_SignAgrement_Show);
    }

    public void OpenUrl(string Url)
    {
        Log.Info("OpenUrl:"); // the address isn't logged, because it may contain a token
        _url = App.CompleteLink(Url);
        _page.Text = "...";
        StartRoutine(Load(_url));
    }

    /// <summary>Closes the page, because the dialog for unsigned agreements opens.</summary>
    private void OnSMT_PLATE_SignAgrement_Show()
    {
        Log.Info("OnSMT_PLATE_SignAgrement_Show:2");
        Close();
    }

    private IEnumerator Load(string url)
    {
        const int largestPage = 1 << 20; // bytes
        using var request = new WebRequest(url) { LargestAnswer = largestPage }.Send();
        yield return request;
        if (url == _url)
        {
            var (title, text) = request.IsSuccess ? WebText.Read(request.Text) : ("", Text(_pageNotReachedText));
            Controls.Get<Label>("TitleTxt").Text = title == "" ? Text(SharedTexts.Notice) : title;
            _page.Text = text;
        }
    }
}
