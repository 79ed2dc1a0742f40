namespace Vantor.Sys;

/// <summary>The texts of notices that players see before the game starts.</summary>
public sealed class Vantor_content
{
    /// <summary>Text for a maintenance. {0} is its start, {1} its end, and {2} the compensation.</summary>
    public string maintain = "";

    /// <summary>Text for an update that the player can skip.</summary>
    public string update = "";

    /// <summary>Text for a required update. {3} is the required version.</summary>
    public string forceUpdate = "";

    /// <summary>Text of the notice at the start of the game. <see cref="Vantor_LoginTip"/> says when players see it.</summary>
    public string login = "";
}
