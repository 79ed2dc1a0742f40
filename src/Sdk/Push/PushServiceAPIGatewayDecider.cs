namespace Vantor.SDK;

/// <summary>Paths and response handlers for <see cref="PushService"/>.</summary>
internal static class PushServiceAPIGatewayDecider
{
    public const string RegisterDevicePath = "/common/push/register_device";
    public const string MarkMessagePath = "/common/push/set_msg_opened";

    public static readonly VantorServiceClientResponseListener RegisterDeviceResultProcessor = new("210101", "210103", "210104", "210105");
    public static readonly VantorServiceClientResponseListener MarkMessageResultProcessor = new("210201", "210203", "210204", "210205");
}
