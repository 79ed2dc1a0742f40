using Vantor.Sys.Chat;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.ChatFriend;

/// <summary>
/// The screen for chat and friends, opened by <see cref="ChatFriendUIMgr"/>. The left side lists channels or friends. The right side shows a conversation
/// or another page.
/// </summary>
public sealed partial class ChatFriendPanel : UIPanel_OpenAnim
{
    private const float _openSeconds = 0.3f;
    private const int _chatText = 660055;
    private const int _friendsText = 93028;

    private ModuleType _curModule;

    public enum ModuleType
    {
        Chat = 0,
        Friend = 1,
    }

    public override AssetInfo GetSkinAssetInfo() => Skins.ChatPanel_prefab;

    public override void OnCreate()
    {
        SetAnimCtrl(SkinObject.GetComponent<UIAnimationCtrl>()!, _openSeconds);
        UITools.GetInstance().FixSafeArea(SkinObject);
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Chat", () => SetCurModule(ModuleType.Chat));
        Controls.OnClick("Btn_Friend", () => SetCurModule(ModuleType.Friend));
        InitChannels();
        InitConversation();
        InitInput();
        InitEmojiPicker();
        InitFriends();
    }

    /// <summary>Hides the scene behind the screen. During the opening animation, the scene is still visible.</summary>
    public override void OnShowed() => SetFullPanel();

    public override void OnClosed()
    {
        SysTimer.GetInstance().RemoveOneSecondTimer(CountDown);
        base.OnClosed();
    }

    /// <summary>Shows the friends, or a channel of the chat.</summary>
    /// <param name="userId">Id of the other player in a private chat; otherwise 0.</param>
    public void Init(ModuleType module, int channelType, ulong userId)
    {
        _curModule = module;
        ShowModule(channelType, userId);
        _input.Focus();
    }

    private static ABResourcesFolder.UIFolder.ChatFolder.PrefabFolder Skins => ABResourcesFolder.GetInstance().UI.Chat.Prefab;

    private void SetCurModule(ModuleType module)
    {
        var feature = module == ModuleType.Chat ? Feature.Chat : Feature.Friends;
        if (module != _curModule && PlayerSys.GetInstance().CheckFunctionOrExplain(feature))
        {
            _curModule = module;
            var last = LastChannel;
            ShowModule(last?.channelType ?? (int)ChannelType.World, last?.channelUserId ?? 0);
        }
    }

    private void ShowModule(int channelType, ulong userId)
    {
        var isChat = _curModule == ModuleType.Chat;
        Controls.Get<Label>("Text_Title").Text = Text(isChat ? _chatText : _friendsText);
        Controls.Get("Btn_Chat").Transform.Find("Select")!.Owner.SetActive(isChat);
        Controls.Get("Btn_Friend").Transform.Find("Select")!.Owner.SetActive(!isChat);
        Controls.Get("SV_Channel").SetActive(isChat);
        Controls.Get("GO_FriendList").SetActive(!isChat);
        Controls.Get("GO_Resources").SetActive(!isChat);
        if (!isChat)
        {
            ShowFriends();
            return;
        }
        OpenChannel(channelType, userId);
        ChatSys.GetInstance().HasNews = false;
    }

    /// <summary>Shows one of the pages on the right, such as "GO_Chat" with the conversation.</summary>
    private void ShowPage(string page, string title)
    {
        foreach (var other in (string[])["GO_Chat", "GO_NewFriend", "GO_Friend", "GO_BlackList"])
        {
            Controls.Get(other).SetActive(other == page);
        }
        Controls.Get<Label>("ChannelTitle").Text = Label.Escape(title);
        if (page != "GO_Chat")
        {
            _conversation = null;
            ShowInput(isOpen: false, notice: "");
            Controls.Get("Btn_Mute").SetActive(false);
        }
    }
}
