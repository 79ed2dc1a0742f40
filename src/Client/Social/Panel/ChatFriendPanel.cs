using Vantor.Sys.Chat;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.ChatFriend;

/// <summary>
/// The screen of chat and friends, opened by <see cref="ChatFriendUIMgr"/>: on the left the channels or the friends, on the right
/// a conversation (<see cref="TalkIn"/>), which both share, or a page of the friends (<see cref="ShowPage"/>).
/// </summary>
public sealed partial class ChatFriendPanel : UIPanel_OpenAnim
{
    private const float _openSeconds = 0.3f;
    private const int _chat = 660055;
    private const int _friends = 93028;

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
        InitExpressions();
        InitFriends();
    }

    /// <summary>Only now: until then the scene is seen through it.</summary>
    public override void OnShowed() => SetFullPanel();

    public override void OnClosed()
    {
        SysTimer.GetInstance().RemoveOneSecondTimer(CountDown);
        base.OnClosed();
    }

    /// <summary>Shows the friends, or a channel of the chat.</summary>
    /// <param name="userId">The other player of a private chat, else 0.</param>
    public void Init(ModuleType module, int channelType, ulong userId)
    {
        _curModule = module;
        ShowModule(channelType, userId);
    }

    private static ABResourcesFolder.UIFolder.ChatFolder.PrefabFolder Skins => ABResourcesFolder.GetInstance().UI.Chat.Prefab;

    private static SceneObject LoadItem(AssetInfo skin) => skin.LoadTemplate();

    private void SetCurModule(ModuleType module)
    {
        var feature = module == ModuleType.Chat ? FunctionOpenType.聊天 : FunctionOpenType.好友;
        if (module != _curModule && PlayerSys.GetInstance().AskForFunction(feature))
        {
            _curModule = module;
            var last = LastChannel;
            ShowModule(last?.channelType ?? (int)ChannelType.World, last?.channelUserId ?? 0);
        }
    }

    private void ShowModule(int channelType, ulong userId)
    {
        var isChat = _curModule == ModuleType.Chat;
        Controls.Get<Label>("Text_Title").Text = Text(isChat ? _chat : _friends);
        Controls.Get("Btn_Chat").Transform.Find("Select")!.Owner.SetActive(isChat);
        Controls.Get("Btn_Friend").Transform.Find("Select")!.Owner.SetActive(!isChat);
        Controls.Get("SV_Channel").SetActive(isChat);
        Controls.Get("Friend").SetActive(!isChat);
        Controls.Get("GO_Resources").SetActive(!isChat);
        if (!isChat)
        {
            ShowFriends();
            return;
        }
        OpenChannel(channelType, userId);
        if (RedPointCreator.singleton.allRedPoints.TryGetValue("Chat", out var dot))
        {
            dot.RefreshRedPointNum(0);
        }
    }

    /// <summary>One page is on the right at a time: "GO_Chat" with a conversation, or one of the friends'.</summary>
    private void ShowPage(string page, string title)
    {
        foreach (var other in (string[])["GO_Chat", "GO_NewFriend", "GO_Friend", "GO_BlackList"])
        {
            Controls.Get(other).SetActive(other == page);
        }
        Controls.Get<Label>("ChannelTitle").Text = Label.Escape(title);
        if (page != "GO_Chat")
        {
            _talk = null;
            ShowInput(isOpen: false, "");
            Controls.Get("Btn_Mute").SetActive(false);
        }
    }
}
