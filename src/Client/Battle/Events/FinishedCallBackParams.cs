namespace Vantor.Battle.Components.Events;

/// <summary>The result of an action.</summary>
/// <param name="Obj">What the action has produced, such as the created entity.</param>
/// <param name="error_msg">The error if the action has failed; otherwise null.</param>
/// <param name="idx">0 when the action has ended. Only <see cref="Struct_DTAnimation"/> also sends higher numbers, for moments of an animation.</param>
public readonly record struct FinishedCallBackParams(object? Obj, ErrorMsgEnum.ErrorMsg? error_msg = null, int idx = 0)
{
    public bool IsSuccess => error_msg == null;
}
