namespace Vantor.Battle;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class ErrorMsgEnum
{
    public static ErrorMsg INVALID_SOUNDID(int soundId) => CreateError(nameof(INVALID_SOUNDID), soundId);

    /// <summary>Creates the error for an entity without a component that the action needs.</summary>
    public static ErrorMsg UNEXIST_NEEDED_COMP(int markId, Type component) => CreateError(nameof(UNEXIST_NEEDED_COMP), (markId, component));

    /// <param name="playerId">The player's number in the battle.</param>
    public static ErrorMsg NOT_EXIST_PLAYER(int playerId) => CreateError(nameof(NOT_EXIST_PLAYER), playerId);

    public static ErrorMsg NOT_EXIST_USER(ulong userId) => CreateError(nameof(NOT_EXIST_USER), userId);

    public static ErrorMsg SERVER_ERROR(string type, short code) => CreateError(nameof(SERVER_ERROR), (type, code));

    /// <summary>Creates the error for an entity that can't be found.</summary>
    /// <typeparam name="T">The type of object that was expected under this id.</typeparam>
    public static ErrorMsg CANT_FIND_MARKID<T>(int markId) => CreateError(nameof(CANT_FIND_MARKID), (markId, typeof(T)));

    public readonly partial record struct ErrorMsg
    {
        /// <summary>Whether the message is exactly this text.</summary>
        public bool Equals(string? text) => msg == text;
    }
}
