namespace Vantor.Battle;

/// <summary>Creates the errors of failed actions in a battle. The error itself is always empty; the reason is written to the log in debug mode.</summary>
public static partial class ErrorMsgEnum
{
    /// <summary>Creates the error for an entity that doesn't exist, or that the action can't use.</summary>
    /// <param name="markId">The id for the log, usually that of the entity.</param>
    public static ErrorMsg INVALID_MARKID(int markId) => CreateError(nameof(INVALID_MARKID), markId);

    /// <summary>Creates the error for a hero without a usable skill.</summary>
    /// <param name="markId">Table id of the hero.</param>
    /// <param name="reason">A number for the log: 2 if the hero has no skill.</param>
    public static ErrorMsg INVALID_SKILL_ID(int markId, int reason) => CreateError(nameof(INVALID_SKILL_ID), (markId, reason));

    /// <summary>Creates the error for a new entity whose id isn't above 0.</summary>
    public static ErrorMsg NULL_ENTITY(int markId) => CreateError(nameof(NULL_ENTITY), markId);

    /// <summary>Despite its name, creates the error for an action that has thrown an exception.</summary>
    /// <param name="actionType">The type of the action, for the log.</param>
    public static ErrorMsg NOT_SATISFIED(Type actionType) => CreateError(nameof(NOT_SATISFIED), actionType);

    /// <summary>Creates the error for an entity whose model or animation is missing, or for a hero who has no target.</summary>
    /// <param name="markId">Id of the entity; -1 for a hero who has no target.</param>
    public static ErrorMsg NULL_GAMEOBJECT(int markId) => CreateError(nameof(NULL_GAMEOBJECT), markId);

    /// <summary>Creates the error for a list that has too few entries.</summary>
    /// <param name="index">The first missing entry.</param>
    public static ErrorMsg OUT_OF_BOUNDARY(int index) => CreateError(nameof(OUT_OF_BOUNDARY), index);

    public static ErrorMsg INVALID_ENUM<T>(T value) where T : Enum => CreateError(nameof(INVALID_ENUM), value);

    private static ErrorMsg CreateError<T>(string error, T details)
    {
        if (Log.IsLogged(LogLevel.Info))
        {
            Log.Info($"battle: {error} {details}");
        }
        return new("");
    }

    /// <summary>The error of an action that has failed.</summary>
    public readonly partial record struct ErrorMsg(string msg)
    {
        public override string ToString() => msg;
    }
}
