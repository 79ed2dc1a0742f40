namespace Vantor.SDK;

/// <summary>Writes to the log files, which the publisher can request if a player needs help.</summary>
internal sealed class PlatformWriter : AbstractLogWriter
{
    public override bool IsLoggable(Priority priority) => LogHelper.IsOn;

    public override void Write(Priority priority, string tag, string message, string trace)
    {
        switch (priority)
        {
            case Priority.Info:
                LogHelper.Basic(tag, message);
                break;
            case Priority.Warn:
                LogHelper.Important(tag, message);
                break;
            default:
                LogHelper.Crucial(tag, $"{message} : {trace}");
                break;
        }
    }
}
