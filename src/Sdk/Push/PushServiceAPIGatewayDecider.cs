namespace Vantor.SDK;

/// <summary>Paths for <see cref="PushService"/>, and the error codes for its answers.</summary>
internal static class PushServiceAPIGatewayDecider
{
    public const string RegisterDevicePath = "/common/push/register_device";
    public const string MarkMessagePath = "/common/push/set_msg_opened";

    public static readonly VantorServiceClientResponseListener RegisterDeviceResultProcessor =
        new(Failed: "210101", NotReached: "210103", Unreadable: "210104", Refused: "210105");
    public static readonly VantorServiceClientResponseListener MarkMessageResultProcessor =
        new(Failed: "210201", NotReached: "210203", Unreadable: "210204", Refused: "210205");
}
