namespace Vantor.SDK;

/// <summary>Logs the progress of a process in which several parts of the SDK take part.</summary>
internal static class BusinessFlowLogHelper
{
    private const string _tag = "BusinessFlow";

    /// <summary>Logs information.</summary>
    /// <param name="businessType">Name of the process, such as "AppConfig".</param>
    public static void Logi(string businessType, string message) => UniformLogger.Info(_tag, PrintMeaasge(businessType, message));

    /// <summary>Logs a warning.</summary>
    public static void Logw(string businessType, string message) => UniformLogger.Warn(_tag, PrintMeaasge(businessType, message));

    /// <summary>Returns the line for the log.</summary>
    private static string PrintMeaasge(string businessType, string message) => $"({businessType}){message}";
}
