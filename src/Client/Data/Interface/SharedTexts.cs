namespace Vantor.Data.Language;

/// <summary>The numbers of texts that several screens show.</summary>
public static class SharedTexts
{
    /// <summary>With the tier.</summary>
    public const int AfterArenaTier = 114;

    /// <summary>With the stage's name.</summary>
    public const int AfterStage = 504018;

    public const int ComingSoon = 400038;

    /// <summary>With its number.</summary>
    public const int Day = 405009;

    /// <summary>What can't be done while one sails behind one's captain.</summary>
    public const int FollowsCaptain = 400009;

    public const int MaxLevel = 6076;
    public const int NoRoom = 6066;
    public const int RankTooLow = 150014;
    public const int Saved = 92138;
    public const int TooExpensive = 405213;
    public const int WelcomeToGuild = 80101;
    public const int YourReward = 405057;
}
