using System.Text.Json;

namespace Vantor.Tests.Data;

/// <summary>Tests the announcement of a maintenance, which is written by hand. Dates without a time zone are at UTC-5.</summary>
public sealed class MaintenanceTests
{
    [Theory]
    [InlineData("\"2026-01-01 08:00\"", 1767272400)]
    [InlineData("\"2026-01-01 08:00:30\"", 1767272430)]
    [InlineData("\"2026-1-1 8:00\"", 1767272400)]
    [InlineData("\"1/1/2026 8:00 AM\"", 1767272400)]
    [InlineData("\"2026-01-01T13:00:00Z\"", 1767272400)]
    [InlineData("\"1767272400\"", 1767272400)]
    [InlineData("\"soon\"", 0)] // not a date
    [InlineData("\"99999999999999\"", 253402300799)] // limited to the latest possible date
    public void Start_of_a_maintenance_is_read_in_all_formats(string written, long expected) =>
        Assert.Equal(expected, JsonSerializer.Deserialize<Vantor_isMaintain>($$"""{ "startAt": {{written}} }""", new JsonSerializerOptions { IncludeFields = true })!.startAt);
}
