using Vantor.Controller.Loading;
using Vantor.Controller.Sound;
using Vantor.Tools;

namespace Vantor.UI.Login;

/// <summary>The loading screen, which is open until the game is ready. Meanwhile the game itself isn't drawn.</summary>
public sealed class LoginLoader : UIBase_Panel
{
    /// <summary>The progress bar.</summary>
    private Image LoadingPro = null!;
    private Label Text_Pro = null!;
    private Label Text_Tip = null!;

    /// <summary>The star at the end of the filled part of the progress bar; null if the skin has none.</summary>
    private SceneObject? ProEffect;

    /// <summary>Whether the music of the login screen still has to begin.</summary>
    private bool PlayLogin = true;

    /// <summary>Whether the connection to the server has begun.</summary>
    private bool _BeginCon;

    /// <summary>Whether the screen shows the progress of loading, and makes the game visible again when it closes. Always true so far.</summary>
    private bool _LoadGame;

    /// <summary>Whether the line of text shows a message instead of a tip.</summary>
    private bool _showsMessage;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Login.prefab.LoginLoader_prefab;

    public override float OnOpenAnimation() => 0;

    public override float OnCloseAnimation() => 0;

    public override void OnCreate()
    {
        UIMgr.instance.SetBlocksRaycasts(true); // true allows clicks again: a reload may have interrupted an animation that blocked them
        InitControl(SkinObject, LoadGame: true);
        ShowGame(isShown: false);
        this.Hear<Controller.Loading.Data.SM_UpdateLoadingProgress>(SysMessageTypes.SMT_UpdateLoadingProgress, UpdateLoadingProgress_Callback);
        UpdateLoadingPro(0);
    }

    /// <param name="Obj">The object with the screen's controls.</param>
    /// <param name="LoadGame">Whether the screen shows the progress of loading. Always true so far.</param>
    public void InitControl(SceneObject Obj, bool LoadGame)
    {
        const int versionText = 1802;
        _LoadGame = LoadGame;
        var controls = Obj.GetComponent<ControlIndex>()!;
        LoadingPro = controls.Get<Image>("Image");
        Text_Pro = controls.Get<Label>("Text_Pro");
        Text_Tip = controls.Get<Label>("Text_Tip");
        controls.Get<Label>("Text_Version").Text = $"{Text(versionText)}:{VersionManager.AppVersion}";
        NeedPanelBase = false; // no dimmed background
        var platform = PlateformInterface.GetInstance().GetPlateformInterface();
        controls.OnClick("Button_Quest", OnButton_QuestClick);
        controls.Get("Button_Quest").SetActive(platform.HasHelpDesk);
        controls.OnClick("Button_Tip", OnButton_TipClick);
        controls.OnClick("Btn_LoginByNumber", VantorSDK_Interface.LoginByUserId); // lets developers enter the user id
        controls.Get("Btn_LoginByNumber").SetActive(platform is VantorSDK_Interface && VersionManager.IsDebug);
        ProEffect = controls.GetObject("ProEffect");
        SetLocalSprite(controls.Get<Image>("Image_Loading"), "Loading.jpg");
        SetLocalSprite(controls.Get<Image>("Image_Logo"), "logo.png");
    }

    public override bool OnCloseQuery()
    {
        if (_LoadGame)
        {
            ShowGame(isShown: true);
        }
        return true;
    }

    /// <summary>Unloads the screen's assets, which aren't needed until the next loading.</summary>
    public override void OnClosed()
    {
        base.OnClosed();
        AssetBundleLoader.GetInstance().UnloadAssetBundle(GetSkinAssetInfo().BundleName, unloadAllLoadedObjects: true);
    }

    /// <summary>Shows a tip or a message.</summary>
    public void SetLoadingProText(string ProText) => Text_Tip.Text = ProText;

    /// <param name="PProgressRat">The progress in percent.</param>
    public void UpdateLoadingPro(int PProgressRat)
    {
        LoadingPro.FillAmount = PProgressRat / 100f;
        Text_Pro.Text = $"{Math.Clamp(PProgressRat, 0, 100)}%";
        if (ProEffect != null)
        {
            ProEffect.Transform.LocalPosition = new Vector3(LoadingPro.RectTransform.Size.X * (LoadingPro.FillAmount - 0.5f), 0, 0);
        }
    }

    private static void ShowGame(bool isShown)
    {
        SelfSceneController.GetInstance().SetMapEnabled(isShown);
        UIMgr.instance.SetMainUIVisible(isShown);
    }

    private void ShowTip() => SetLoadingProText(SchemeMgr.singleton.GetTipInfoMgr().GetRandomTip());

    /// <summary>Opens the publisher's help desk, which is called Parley.</summary>
    private static void OnButton_QuestClick() => PlateformInterface.GetInstance().GetPlateformInterface().ShowParley();

    private void OnButton_TipClick()
    {
        if (_LoadGame)
        {
            ShowTip();
        }
    }

    /// <summary>Shows the picture for the player's language, or the English one if there is none.</summary>
    internal static void SetLocalSprite(Image image, string file)
    {
        var picture = Load(GameStringMgr.GetInstance().CurLanguage);
        image.Sprite = picture == null ? Load("en") : picture;

        Sprite? Load(string language) => UIResourcesMgr_Base.GetIconFromPath($"UI/Login/Sprite/{language}", file);
    }

    private void UpdateLoadingProgress_Callback(Controller.Loading.Data.SM_UpdateLoadingProgress progress)
    {
        if (!_LoadGame)
        {
            return;
        }
        UpdateLoadingPro(progress.PProgressRat);
        Controls.Get("GO_Progress").SetActive(!UIMgr.instance.PanelOpened<LoginInputer>()); // the panel's button is in the place of the bar
        if (progress.ProText is { Length: > 0 } text)
        {
            SetLoadingProText(text);
            _showsMessage = true;
        }
        else if (_showsMessage)
        {
            _showsMessage = false;
            ShowTip();
        }
        if (PlayLogin && SysMgr.GetInstance().Loading_Count > 0 && SoundController.singleton.IsLoaded) // only after a reload, not when the program starts
        {
            const int loginMusic = 1;
            PlayLogin = false;
            SoundController.singleton.PlayLogin(loginMusic);
        }
        if (!_BeginCon && progress.Status == LoadingStatus.ConServer) // the step that connects to the server
        {
            _BeginCon = true;
            ShowTip();
        }
    }
}
