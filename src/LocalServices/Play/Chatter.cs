using System.Text.RegularExpressions;
using GmInterface;
using Vantor.Data.Language;

namespace Vantor.LocalServices;

/// <summary>What simulated players and the system say, in the languages of the game.</summary>
/// <param name="Greeting">What the system says to new players.</param>
/// <param name="Help">What friends say when they have shortened one of the player's upgrades.</param>
/// <param name="News">Hints about the game, which the system gives now and then.</param>
/// <param name="Remarks">What simulated players say to all players now and then.</param>
/// <param name="Answers">The answers of simulated players to a player.</param>
/// <param name="TeamGreetings">What new members say to their team.</param>
/// <param name="CaptainGreetings">What the captain says when the player has joined the team.</param>
/// <param name="TeamFarewells">What members say before they leave the team.</param>
/// <param name="TeamDelays">What members say when they can't follow the captain yet, because they are in a battle.</param>
internal sealed record Chatter(Phrase Greeting, Phrase Help, List<Phrase> News, List<Remark> Remarks, List<Answers> Answers, List<Phrase> TeamGreetings, List<Phrase> CaptainGreetings, List<Phrase> TeamFarewells, List<Phrase> TeamDelays)
{
    public static Chatter Shared { get; } = PlayerStore.ReadEmbedded<Chatter>("chatter.json");

    /// <summary>Returns a random answer. There always is one: the last answers in chatter.json fit any text.</summary>
    public Phrase AnswerTo(string text) => Pick(Answers.First(answers => Regex.IsMatch(text, answers.To, RegexOptions.IgnoreCase)).Words);

    /// <summary>Returns a random element.</summary>
    public static T Pick<T>(List<T> choices) => choices[Random.Shared.Next(choices.Count)];
}

/// <summary>A text in English and simplified Chinese.</summary>
internal record Phrase(string En, string Zh)
{
    public const uint English = (uint)LANGUAGE_TYPE.LtEn;
    public const uint Chinese = (uint)LANGUAGE_TYPE.LtZhcn;
    public const uint TraditionalChinese = (uint)LANGUAGE_TYPE.LtTc;

    /// <summary>Converts simplified to traditional Chinese.</summary>
    private static readonly TraditionalChinese _converter = CreateConverter();

    /// <summary>Returns the Chinese text for both kinds of Chinese, converted for the traditional one, and the English text for all other languages.</summary>
    public string In(uint language) => language switch
    {
        Chinese => Zh,
        TraditionalChinese => _converter.Convert(Zh),
        _ => En,
    };

    /// <summary>
    /// Returns the text as a simulated player writes it to the player. English speakers write in the player's language. Chinese speakers always write
    /// Chinese, in traditional characters if the player does.
    /// </summary>
    public string From(PlayerState simulatedPlayer, uint playerLanguage) =>
        In(simulatedPlayer.Role.Language == English || playerLanguage == TraditionalChinese ? playerLanguage : simulatedPlayer.Role.Language);

    /// <summary>Whether players with these languages understand each other: the languages are equal, or both are Chinese.</summary>
    public static bool IsSameLanguage(uint language, uint other) => language == other || (language is Chinese or TraditionalChinese && other is Chinese or TraditionalChinese);

    private static TraditionalChinese CreateConverter()
    {
        using var list = new StreamReader(typeof(Phrase).Assembly.GetManifestResourceStream("Traditional.txt")!);
        return new(list.ReadToEnd());
    }
}

/// <summary>Something that a simulated player says without being asked.</summary>
/// <param name="Answer">The answer of another simulated player; null for none.</param>
internal sealed record Remark(string En, string Zh, Phrase? Answer = null) : Phrase(En, Zh);

/// <summary>Possible answers to a certain kind of text.</summary>
/// <param name="To">Regular expression for the texts to which these answers fit.</param>
internal sealed record Answers(string To, List<Phrase> Words);
