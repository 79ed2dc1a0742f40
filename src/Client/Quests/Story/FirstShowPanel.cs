using System.Collections;
using GameUtils;
using Vantor.Battle;
using Vantor.Controller.Loading;
using Vantor.Controller.Sound;
using Vantor.Game.Map;
using Vantor.Sys.Guide;
using Vantor.UI.Dialogue;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Guide;

/// <summary>The opening story for new players: two inhabitants of the island speak, and the player chooses a name. Then the first battle begins.</summary>
public sealed partial class FirstShowPanel : UIBase_Info
{
    private const int _storyConversation = 920;
    private const int _transitionAnimation = 16;

    /// <summary>The beginning of the story: the night and two lines of text.</summary>
    private SceneObject NewStart = null!;

    /// <summary>The button that skips the beginning.</summary>
    private SceneObject Btn_Pass = null!;
    private StoryStage _islandPicture = null!;

    /// <summary>Plays the transitions to the conversation and to the battle.</summary>
    private UIAnimationGroupCtrl MaskAnim = null!;
    private Loading_PreResource_FirstBattle? _Loading_PreResource_FirstBattle;
    private Routine _beginning = null!;

    /// <summary>Seconds until the game leaves the island for the first battle; 0 or less when the countdown isn't running.</summary>
    private float DelayToBattle;

    /// <summary>Seconds until the panel closes by itself; 0 while the story is shown.</summary>
    private float _DelayClose;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guide.FirstShow.Prefab.FirstShowPanel_prefab;

    public override void OnCreate()
    {
        OpenAnimatonId = -1; // no animation
        CloseAnimatonId = -1;
        NewStart = Controls.Get("NewStart");
        Btn_Pass = Controls.Get("Btn_Pass");
        MaskAnim = Controls.Get("Bg_Obj").GetComponent<UIAnimationGroupCtrl>()!;
        _islandPicture = Controls.Get("Image_Base").AddComponent<StoryStage>();
        Controls.OnClick("Btn_Pass", OnBtn_PassClick);
        Btn_Pass.SetActive(false);
        InitName();
        Controls.Get<Label>("First").Color = Controls.Get<Label>("Second").Color = new Color(1, 1, 1, 0);
        _beginning = StartRoutine(PlayBeginning());
        GuideSys.FirstShow = true; // so that the back key doesn't close the story
        ProcessWide.AddReset(static () => GuideSys.FirstShow = false);
        _Loading_PreResource_FirstBattle = UIMgr.instance.Owner.GetOrAddComponent<Loading_PreResource_FirstBattle>();
        _Loading_PreResource_FirstBattle.LoadOverEvent += OnLoadOver;
    }

    public override void OnShowed()
    {
        base.OnShowed();
        SelfSceneController.GetInstance().MapSceneHide();
        UIMgr.instance.SetMainUIVisible(false);
    }

    /// <summary>Prevents closing while the first battle is about to appear, because closing shows the main screen.</summary>
    public override bool OnCloseQuery() => _DelayClose <= 0;

    public override void OnClosed()
    {
        _beginning.Stop();
        GuideSys.FirstShow = false;
        if (_Loading_PreResource_FirstBattle != null)
        {
            Destroy(_Loading_PreResource_FirstBattle);
        }
        UIMgr.instance.SetMainUIVisible(true);
        base.OnClosed();
    }

    protected override void Frame()
    {
        if (DelayToBattle > 0 && (DelayToBattle -= Time.Delta) <= 0)
        {
            MapView.GetInstance().LoadingSet(static () => // runs when the island is out of sight
            {
                GuideSys.FirstShow = false;
                BattleScheduler.singleton.RequestBattle(E_CombatType.NewcomerGuide);
            });
        }
        if (_DelayClose > 0 && (_DelayClose -= Time.Delta) <= 0)
        {
            Close();
        }
    }

    /// <summary>Plays the beginning: the night fades, and two lines of text appear one after the other.</summary>
    private IEnumerator PlayBeginning()
    {
        const float dawnSeconds = 2.4f;
        const float readingSeconds = 2;
        Fade("Night", alpha: 0, dawnSeconds);
        foreach (var line in (string[])["First", "Second"])
        {
            yield return Fade(line, alpha: 1, seconds: 0.6f);
            yield return Wait.Seconds(readingSeconds);
            yield return Fade(line, alpha: 0, seconds: 0.5f);
        }
        OnBtn_PassClick();
    }

    private Tween Fade(string control, float alpha, float seconds)
    {
        var graphic = Controls.Get<Graphic>(control);
        return Tween.To(() => graphic.Color.A, value => graphic.Color = graphic.Color with { A = value }, alpha, seconds);
    }

    /// <summary>Lets the player skip the beginning, because the first battle is loaded.</summary>
    private void OnLoadOver()
    {
        if (NewStart != null && NewStart.ActiveSelf)
        {
            Btn_Pass.SetActive(true);
        }
    }

    /// <summary>Ends the beginning. Called when it is over, and when the player skips it.</summary>
    private void OnBtn_PassClick()
    {
        const int passSound = 763;
        _beginning.Stop();
        SoundController.singleton.PlaySound(passSound, source: null);
        Btn_Pass.SetActive(false);
        NewStart.SetActive(false);
        ShowMask();
    }

    /// <summary>Plays the transition to the conversation, and records the opening story as seen.</summary>
    private void ShowMask()
    {
        const int cloudsSound = 409;
        const int welcomeSound = 402;
        SoundController.singleton.PlaySound(cloudsSound, source: null);
        SoundController.singleton.PlaySound(welcomeSound, source: null);
        GuideSys.GetInstance().RequestGuideOver(GuideSys.OpeningStory);
        Controls.Get("ImageMask").SetActive(true);
        MaskAnim.Play(_transitionAnimation, AutoKill: false, callback: _ => OnMaskAnimOver());
    }

    /// <summary>Starts the conversation, which players also see if they have skipped the beginning.</summary>
    private void OnMaskAnimOver()
    {
        var conversation = UIMgr.instance.OpenPanel<NpcDialoguePanel>();
        conversation.Init(_storyConversation, callback: null);
        conversation.CloseEvent += On_NpcDialoguePanelClose;
    }

    private void On_NpcDialoguePanelClose(UIBase panel) => AskName();

    /// <summary>Plays the transition into the battle. Called when the player has a name.</summary>
    private void PlayAnimation()
    {
        const float secondsBeforeFade = 1.3f;
        const float fadeSeconds = 0.5f;
        var group = _islandPicture.Owner.GetOrAddComponent<CanvasGroup>();
        _islandPicture.ZoomOut(scale: 0.5f, seconds: 2, OnTweenCompleted);
        Tween.To(() => group.Alpha, alpha => group.Alpha = alpha, 0f, fadeSeconds).SetDelay(secondsBeforeFade);
        MaskAnim.PlayBackwards(_transitionAnimation);
        DelayToBattle = 0.5f;
    }

    /// <summary>Removes the island's picture after the transition, and lets clicks through to what is behind the panel.</summary>
    private void OnTweenCompleted()
    {
        _DelayClose = 10; // seconds
        _islandPicture.Owner.SetActive(false);
        Destroy(_islandPicture); // also removes the light of the morning
        SkinObject.GetOrAddComponent<CanvasGroup>().TakesTouches = false;
        UIMgr.instance.HidePanelBase(UILayer.Info); // the background, which catches clicks
    }
}
