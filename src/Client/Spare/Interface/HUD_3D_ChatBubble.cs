using Vantor.Sys.Chat.Data;
using Vantor.UI.ChatFriend;

namespace Vantor.Game.WorldMap;

/// <summary>A speech bubble above a player's island. Not used: chat messages appear in a <see cref="HUD_ChatBubble"/>.</summary>
public sealed class HUD_3D_ChatBubble : HUD_3D_Base
{
    private const float _displaySeconds = 5;

    /// <summary>Seconds until the bubble disappears.</summary>
    private float _timer;

    /// <summary>The position above the island, or above the flag of a player who accepts duels.</summary>
    protected override Vector3 OffsetFromUnit => data is HomeData { role.isPVP: true } ? new(0, 267, 0) : new(0, 120, 0);

    public override void RefreshUI(object? param)
    {
        _timer = _displaySeconds;
        if (param is ChatMessageData message)
        {
            Controls.ShowChatMessage(message, ChatMsgFactory.GetEmojiText_Full_TMP);
        }
    }

    protected override void OnSecond(float elapsed)
    {
        _timer -= elapsed;
        if (_timer <= 0)
        {
            Remove();
        }
    }
}
