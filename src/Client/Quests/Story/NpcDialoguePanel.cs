using Vantor.Controller.Sound;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Dialogue;

/// <summary>
/// The panel for a conversation, which is shown line by line. The conversation is hidden while a message box is open, because it would cover the box.
/// </summary>
public sealed partial class NpcDialoguePanel : UIBase_Tips
{
    /// <summary>Number of the skin's animation with which the panel appears. Played backwards, it hides the panel.</summary>
    private const int _entranceAnimation = 16;
    private const float _entranceSeconds = 0.3f;

    private Label _title = null!;
    private Label _textDialogue = null!;
    private SceneObject _btnNext = null!;
    private UIAnimationGroupCtrl _animCtrl = null!;
    private Speakers _speakers = null!;

    /// <summary>Id of the conversation.</summary>
    private int _dialogId;
    private DialogueGroup? _group;

    /// <summary>Index of the line that the next click shows.</summary>
    private int _curDialogueIndex;

    /// <summary>Whether the last line is shown or the conversation was skipped.</summary>
    private bool _isFinish;

    /// <summary>Whether a line with a voice was shown. The voice is stopped when the panel closes.</summary>
    private bool _isPlay;
    private bool _hidesMainUI;
    private Action<int, bool>? _callback;

    /// <summary>Seconds until the panel closes by itself; 0 for never.</summary>
    public float _DelayTime { get; set; }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Dialogue.Prefab.NpcDialoguePanel_prefab;

    public override int NeedShowPanelBase() => TransparentBackground; // nothing is dimmed, but clicks don't reach what is behind

    public override void OnCreate()
    {
        const int skipText = 800025;
        _title = Controls.Get<Label>("Text_Title");
        _textDialogue = Controls.Get<Label>("Text_Dialogue");
        _btnNext = Controls.Get("Btn_Next");
        _animCtrl = SkinObject.GetComponent<UIAnimationGroupCtrl>()!;
        _speakers = SkinObject.AddComponent<Speakers>();
        Controls.GetObjectComponent<Button>("Btn_Next", AniTyp: ButtonAnimatonType.NONE)!.Clicked.Add(OnBtnNextClick);
        Controls.OnClick("Btn_Skip", OnBtnSkipClick);
        Controls.Get<Label>("Text_Skip").Text = Text(skipText);
        var arrow = (RectTransform)Controls.Get("Arrow").Transform;
        arrow.TweenAnchoredPosition(arrow.AnchoredPosition + new Vector2(0, 8), 0.45f).SetEase(Ease.InOutSine).SetLoops(-1, LoopKind.BackAndForth);
        _btnNext.SetActive(false);
        Controls.Get("Btn_Skip").SetActive(false);
    }

    /// <param name="callback">Called after closing, with the conversation's id and whether it was completed, which includes skipping it.</param>
    public void Init(int dialogId, Action<int, bool>? callback)
    {
        _dialogId = dialogId;
        _callback = callback;
        _isFinish = false;
        _curDialogueIndex = 0;
        _group = SchemeMgr.singleton.GetDialogueInfoMgr().GetDialogueGroup(dialogId);
        if (_group == null)
        {
            _isFinish = true;
            _btnNext.SetActive(true);
            _title.Text = $"dialogId =  {dialogId} DialogueGroup is null";
            return;
        }
        Controls.Get("Btn_Skip").SetActive(_group.dialogues.Count > 1);
        _speakers.SetSpeakers(_group.dialogues);
        ShowText();
    }

    /// <summary>Closes the panel after a number of seconds; 0 keeps it open.</summary>
    public void SetDelayClose(float seconds) => _DelayTime = seconds;

    /// <summary>Shows the next line.</summary>
    public void ShowText()
    {
        var line = _group!.dialogues[_curDialogueIndex];
        _textDialogue.Text = Text(line.Desc);
        if (line.Name > 0 || _curDialogueIndex == 0) // otherwise, the name of the last speaker stays
        {
            _title.Text = TextIfAny(line.Name);
            _speakers.SetCurrentSpeaker(line.Icon);
        }
        _speakers.PlayGestures(line);
        if (line.Voice != 0)
        {
            SoundController.singleton.PlaySound(line.Voice, source: null);
            _isPlay = true;
        }
        PrepareNextLine();
    }

    /// <summary>Skips the conversation, which then counts as completed.</summary>
    public void OnBtnSkipClick()
    {
        _isFinish = true;
        Close();
    }

    /// <summary>Hides the main screen during the conversation.</summary>
    public override void OnShowed()
    {
        base.OnShowed();
        _hidesMainUI = UIMgr.instance.GetMainUIVisible();
        UIMgr.instance.SetMainUIVisible(false);
    }

    public override void OnClosed()
    {
        const int stopSound = 803; // stops the voice
        if (_hidesMainUI)
        {
            UIMgr.instance.SetMainUIVisible(true);
        }
        ShowLayer(true);
        base.OnClosed();
        _callback?.Invoke(_dialogId, _isFinish);
        if (_isPlay)
        {
            SoundController.singleton.PlaySound(stopSound, source: null);
            _isPlay = false;
        }
    }

    public override float OnOpenAnimation()
    {
        _animCtrl.Play(_entranceAnimation, AutoKill: false);
        return _entranceSeconds;
    }

    public override float OnCloseAnimation()
    {
        _animCtrl.PlayBackwards(_entranceAnimation);
        return _entranceSeconds;
    }

    protected override void Frame()
    {
        var isMessageOpen = UIMgr.instance.PanelOpened<MessageBoxPanel>() || UIMgr.instance.PanelOpened<ConfirmPanel>();
        ShowLayer(!isMessageOpen);
        if (!isMessageOpen && _DelayTime > 0 && (_DelayTime -= Time.Delta) <= 0)
        {
            Close();
        }
    }

    /// <summary>Shows or hides the conversation, together with the background that takes the clicks beside it.</summary>
    private static void ShowLayer(bool isShown) => UIMgr.instance.GetLayer(UILayer.Tips).Owner.SetActive(isShown);

    private void PrepareNextLine()
    {
        if (_curDialogueIndex + 1 == _group!.dialogues.Count)
        {
            _isFinish = true;
        }
        else
        {
            _curDialogueIndex++;
        }
        _btnNext.SetActive(true);
    }

    private void OnBtnNextClick()
    {
        if (_isFinish)
        {
            Close();
            return;
        }
        ShowText();
    }
}
