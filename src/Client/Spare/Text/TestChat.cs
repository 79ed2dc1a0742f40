using Vantor.Game;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;

namespace Vantor.Chat;

/// <summary>For testing: regularly sends messages to a chat channel, or saves the chat instead. Disabled at first.</summary>
public sealed class TestChat : Component
{
    /// <summary>The texts to choose from. "[0_1]" is an emoji.</summary>
    public readonly string[] messages =
    [
        "Ahoy", "Ahoy [0_1]", "[0_10]", "[0_1] [0_10]", "Who sails with me?", "Good wind to all [0_3]", "[0_5] I need stone", "Thank you [0_2] [0_2]",
    ];

    /// <summary>Seconds between two messages, or between two saves.</summary>
    public float time = 2;

    public ChannelType type = ChannelType.World;

    /// <summary>Whether to save the chat instead of sending messages.</summary>
    public bool isSave;

    private float _timer;

    protected override void Created() => Enabled = false;

    protected override void Frame()
    {
        _timer += Time.Delta;
        if (_timer <= time)
        {
            return;
        }
        _timer = 0;
        if (isSave)
        {
            ChatSys.GetInstance().Save();
            return;
        }
        var now = TimeHelper.GetTime_Second(SysMgr.Now);
        ChatSys.GetInstance().RequestSendMsg((int)type, targetUserId: 0, $"{type}  {messages[Random.Shared.Next(messages.Length)]}{now}", ChatMsgType.Text);
    }
}
