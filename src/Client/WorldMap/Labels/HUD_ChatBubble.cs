using Vantor.Sys.Chat.Data;
using Vantor.UI.ChatFriend;

namespace Vantor.Game.WorldMap;

/// <summary>The speech bubble above a player's island, for messages to players nearby.</summary>
public sealed class HUD_ChatBubble : HUD_2D_Base
{
    private const float _displaySeconds = 15;

    /// <summary>How much larger the bubble is than other labels.</summary>
    private const float _extraScale = 1.3f;

    /// <summary>Seconds until the bubble disappears.</summary>
    private float _timer;

    /// <summary>Offset of the bubble from the island. Larger for a player who accepts duels, to leave room for the flag that shows this.</summary>
    protected override Vector3 worldOffest => data is HomeData { role.isPVP: true } ? new(0, 200, 68) : new(0, 70, 68);

    public override void RefreshUI(object? param)
    {
        const int emojiSize = 20;
        _timer = _displaySeconds;
        if (param is ChatMessageData message)
        {
            Controls.ShowChatMessage(message, static text => ChatMsgFactory.GetEmojiText_Full(text, emojiSize));
            Transform.SetAsLastSibling();
        }
    }

    protected override void UpdateScale(float scale) => base.UpdateScale(scale * _extraScale);

    protected override void OnSecond(float elapsed)
    {
        _timer -= elapsed;
        if (_timer <= 0)
        {
            Remove();
        }
    }
}
