namespace Vantor.SDK;

/// <summary>Lines that tell how a matter goes on, whichever parts of the SDK see to it.</summary>
internal static class BusinessFlowLogHelper
{
    private const string _tag = "BusinessFlow";

    /// <param name="businessType">The matter, like "AppConfig".</param>
    public static void Logi(string businessType, string message) => UniformLogger.Info(_tag, PrintMeaasge(businessType, message));

    public static void Logw(string businessType, string message) => UniformLogger.Warn(_tag, PrintMeaasge(businessType, message));

    private static string PrintMeaasge(string businessType, string message) => $"({businessType}){message}";
}
