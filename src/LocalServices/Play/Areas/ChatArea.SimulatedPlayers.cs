using System.Text.RegularExpressions;
using ChatMsg;

namespace Vantor.LocalServices;

/// <content>The part of the chat in which simulated players answer the player, and now and then say something themselves.</content>
internal sealed partial class ChatArea
{
    /// <summary>The portrait beside messages that come from the game itself.</summary>
    private const string _bullhorn = "H99999s";
    private const int _secondsToType = 6;
    private const int _secondsToFirstRemark = 40;
    private const int _secondsBetweenRemarks = 150;

    /// <summary>Number of remarks from which the next one is chosen: those that haven't been said for the longest time.</summary>
    private const int _remarkChoices = 4;

    private bool _isGreeted;
    private int _nextNews = Random.Shared.Next(Chatter.Shared.News.Count);

    private IEnumerable<PlayerState> SimulatedPlayersAmong(IEnumerable<ulong> players) => players.Select(_server.SimulatedPlayers.Find).OfType<PlayerState>();

    /// <summary>
    /// Returns the language of a text. Pictures and links (in brackets) count as the player's language. So do texts with neither Chinese characters nor two
    /// English words.
    /// </summary>
    private uint LanguageOf(string text)
    {
        if (text.StartsWith('['))
        {
            return Player.Role.Language;
        }
        if (LengthOf(text) > text.Length) // contains Chinese characters, which count twice
        {
            return Player.Role.Language == Phrase.TraditionalChinese ? Phrase.TraditionalChinese : Phrase.Chinese;
        }
        return EnglishWords().IsMatch(text) ? Phrase.English : Player.Role.Language;
    }

    [GeneratedRegex(@"[A-Za-z]{2}\W+[A-Za-z]{2}")]
    private static partial Regex EnglishWords();

    /// <summary>
    /// Lets one of the listeners answer, but none whom the player has blocked. Prefers listeners who are online, and among them those who speak the
    /// language of the message.
    /// </summary>
    private void LetAnswer(IEnumerable<PlayerState> listeners, TALK_BEAN talk, Action<TALK_BEAN> say)
    {
        var language = GetAnswerLanguage(talk);
        var speaker = listeners.Where(listener => !Player.Friends.Blocked.Contains(listener.Role.UserId))
            .OrderBy(listener => _server.SecondsUntilOnline(listener.Role.UserId)).ThenBy(listener => Phrase.IsSameLanguage(listener.Role.Language, language) ? 0 : 1)
            .ThenBy(static _ => Random.Shared.Next()).FirstOrDefault();
        if (speaker != null)
        {
            Later(_secondsToType + _server.SecondsUntilOnline(speaker.Role.UserId), () => say(_server.Chat.CreateMessage(speaker, Chatter.Shared.AnswerTo(talk.TalkContent).In(language))));
        }
    }

    /// <summary>
    /// Lets a simulated player answer a private message as soon as they are online. This also works if the player has logged out and in again since.
    /// </summary>
    private void LetAnswer(PlayerState simulatedPlayer, TALK_BEAN talk)
    {
        if (Player.Friends.Blocked.Contains(simulatedPlayer.Role.UserId))
        {
            return;
        }
        var text = Chatter.Shared.AnswerTo(talk.TalkContent).In(GetAnswerLanguage(talk));
        var answer = new PlayerState.ComingAnswer(simulatedPlayer.Role.UserId, text, Clock.Seconds + _secondsToType + _server.SecondsUntilOnline(simulatedPlayer.Role.UserId));
        Player.Answers.Add(answer);
        ScheduleAnswer(answer);
    }

    /// <summary>
    /// Sends the answer when it is due, but at the latest after <see cref="SimulatedPlayers.SecondsOffline"/>. The saved time is too late if the
    /// device's clock was ahead.
    /// </summary>
    private void ScheduleAnswer(PlayerState.ComingAnswer answer) => Later(Math.Clamp(answer.At - Clock.Seconds, 0, SimulatedPlayers.SecondsOffline), () =>
    {
        Player.Answers.Remove(answer);
        if (_server.SimulatedPlayers.Find(answer.Speaker) is { } simulatedPlayer)
        {
            _server.SendPrivateMessage(OwnId, _server.Chat.CreateMessage(simulatedPlayer, answer.Text));
        }
    });

    private uint GetAnswerLanguage(TALK_BEAN talk) => talk.TalkMsgType == ChatRooms.Link ? Player.Role.Language : LanguageOf(talk.TalkContent);

    /// <summary>Greets a new player once, at the first login.</summary>
    private void Greet()
    {
        if (!_isGreeted && Player.Logins == 1)
        {
            _isGreeted = true;
            Later(1, () => Announce(Chatter.Shared.Greeting));
        }
    }

    /// <summary>Lets simulated players say something in the world's channel now and then, or announces news.</summary>
    private void LetSimulatedPlayersTalk()
    {
        Later(_secondsBetweenRemarks + Random.Shared.Next(_secondsBetweenRemarks), LetSimulatedPlayersTalk);
        if (!_server.AreSimulatedPlayersActive)
        {
            return;
        }
        if (Random.Shared.Next(4) == 0) // news replace one remark in four
        {
            Announce(Chatter.Shared.News[_nextNews++ % Chatter.Shared.News.Count]);
            return;
        }
        var earlierTexts = _server.Chat.MessagesAfter(ChatRooms.World, time: 0).Select(static talk => talk.TalkContent).ToList(); // the newest first
        var remark = Chatter.Pick([.. Chatter.Shared.Remarks.OrderByDescending(remark => MessagesSince(remark)).Take(_remarkChoices)]);
        var speakers = _server.SimulatedPlayers.All.Where(simulatedPlayer => _server.IsOnline(simulatedPlayer.Role.UserId) && !Player.Friends.Blocked.Contains(simulatedPlayer.Role.UserId))
            .OrderBy(static _ => Random.Shared.Next()).Take(2).ToList();
        if (speakers is [var first, ..])
        {
            SendPhrase(first, remark);
        }
        if (speakers is [_, var second] && remark.Answer is { } answer)
        {
            Later(_secondsToType * 2, () => SendPhrase(second, answer));
        }

        // Returns how many messages ago a phrase was said; int.MaxValue if it isn't among the saved messages.
        int MessagesSince(Phrase phrase)
        {
            string[] translations = [phrase.En, phrase.Zh, phrase.In(Phrase.TraditionalChinese)];
            return earlierTexts.FindIndex(translations.Contains) is var ago and >= 0 ? ago : int.MaxValue;
        }
    }

    /// <summary>Lets a simulated player speak in the world's channel.</summary>
    private void SendPhrase(PlayerState simulatedPlayer, Phrase phrase) =>
        _server.Chat.AddMessage(ChatRooms.World, _server.Chat.CreateMessage(simulatedPlayer, phrase.From(simulatedPlayer, Player.Role.Language)));

    /// <summary>Shows the player a text in the system's channel.</summary>
    private void Announce(Phrase phrase) => Send(new MSG_PUSH_TALK
    {
        ChannelType = _system,
        TalkData = new TALK_BEAN { FigureID = _bullhorn, TalkContent = phrase.In(Player.Role.Language), SendTime = Clock.Seconds },
    });
}
