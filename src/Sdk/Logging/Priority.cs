namespace Vantor.SDK;

internal enum Priority
{
    Info,
    Warn,
    Error,
    Exception,
}
