using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>What the maker sets for all players of a game: a document, which the game reads itself, and a header that describes it.</summary>
public sealed record VantorAppConf
{
    /// <summary>The document, a JSON text.</summary>
    public string RawString { get; private init; } = "";

    public string Headers { get; private init; } = "";

    /// <summary>The SDK's own settings in it, a JSON text. May hold keys, so it is neither logged nor kept.</summary>
    public string MetaData { get; private init; } = "";

    public int Id { get; private set; }

    public string UpdateAt { get; private set; } = "";

    public VantorAppSource Source { get; private set; }

    /// <summary>The next ones are known of a fresh one only.</summary>
    public string ProtocolNumber { get; private set; } = "";

    public string Node { get; private set; } = "";

    public string ClientIP { get; private set; } = "";

    public VantorEasternStandardTime? EasternStandardTime { get; private set; }

    /// <summary>It is the copy of an earlier one.</summary>
    public bool IsBackups { get; private init; }

    /// <summary>When that one came, in Unix seconds; 0 for a fresh one.</summary>
    public long BackupsTimeStamp { get; internal init; }

    public int GameFlags { get; private init; }

    public VantorAppRatingMode AppRatingMode { get; private init; }

    /// <summary>"asap", or the name of a gentler way to ask for the player's consent, as it stands there. Empty if the document is.</summary>
    public string InformType { get; private init; } = "";

    /// <summary>What the document lacks has its usual value.</summary>
    /// <returns>Null if the header makes no sense.</returns>
    public static VantorAppConf? Create(string header, string document, bool isBackup)
    {
        const string usualInform = "asap";
        var meta = ReadMeta(document);
        var read = new VantorAppConf
        {
            RawString = document,
            Headers = header,
            IsBackups = isBackup,
            MetaData = meta,
            GameFlags = Read(meta, static root => (int)root["flags"]!["game"]!, 0),
            AppRatingMode = Read(document, static root => (VantorAppRatingMode)(int)root["Misc"]!["rating"]!, VantorAppRatingMode.Minimized),
            InformType = document == "" ? "" : Read(document, static root => (string)root["InformedConsent"]!["mode"]!, usualInform),
        };
        try
        {
            read.ReadHeader();
            return read;
        }
        catch (Exception error)
        {
            UniformLogger.Warn(nameof(VantorAppConf), $"appconfig 数据格式异常 {error.Message}");
            return null;
        }
    }

    private static string ReadMeta(string document)
    {
        var text = Read(document, static root => (string)root["_"]!, "");
        return Read(text, static root => root is JsonObject, false) ? text : Decipher(text);
    }

    /// <summary>Base64 of nonce, text and seal, under the game's key.</summary>
    /// <returns>Empty for anything else.</returns>
    private static string Decipher(string text)
    {
        const int nonce = 12;
        const int seal = 16;
        try
        {
            var sealedText = Convert.FromBase64String(text).AsSpan();
            if (sealedText.Length <= nonce + seal)
            {
                return "";
            }
            using var cipher = new AesGcm(SHA256.HashData(Encoding.UTF8.GetBytes(VantorConfigurationManager.Configuration.SecretKey)), seal);
            var plain = new byte[sealedText.Length - nonce - seal];
            cipher.Decrypt(sealedText[..nonce], sealedText[nonce..^seal], sealedText[^seal..], plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            return "";
        }
    }

    /// <summary>Whatever is wrong with the document, the game starts all the same.</summary>
    private static T Read<T>(string json, Func<JsonNode, T> value, T otherwise)
    {
        try
        {
            return json == "" ? otherwise : value(JsonNode.Parse(json)!) ?? otherwise;
        }
        catch (Exception)
        {
            return otherwise;
        }
    }

    /// <summary>"7,12,2024-05-01 10:00:00,21,node-a;t=1714557600;ip=16909060"</summary>
    private void ReadHeader()
    {
        var groups = Headers.Split(';');
        var fields = groups[0].Split(',');
        Id = fields.Length > 1 ? int.Parse(fields[1], CultureInfo.InvariantCulture) : 0;
        UpdateAt = fields.ElementAtOrDefault(2) ?? "";
        Source = fields.ElementAtOrDefault(3) switch { "11" => VantorAppSource.Local, "12" => VantorAppSource.Rescue, _ => VantorAppSource.Remote };
        if (IsBackups)
        {
            return;
        }
        ProtocolNumber = fields[0];
        Node = fields.ElementAtOrDefault(4) ?? "";
        EasternStandardTime = Number(1) is { } time ? new(time) : null;
        ClientIP = Number(2) is { } address ? string.Join('.', BitConverter.GetBytes((uint)address).Reverse()) : "";

        long? Number(int group) => groups.ElementAtOrDefault(group)?.Split('=') is [_, var number, ..] ? long.Parse(number, CultureInfo.InvariantCulture) : null;
    }
}
