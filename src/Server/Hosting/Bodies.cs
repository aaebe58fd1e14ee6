using System.Text;
using Microsoft.AspNetCore.Http.Features;

namespace Duskmere.Server;

internal static class Bodies
{
    /// <summary>Far above what the requests without a session take.</summary>
    private const int MostFromStrangers = 1 << 16;

    /// <summary>Gives up on a sender who takes longer than <paramref name="patience"/>, however steadily it trickles in.</summary>
    public static async Task<string> ReadBody(this HttpRequest request, bool isKnown, TimeSpan patience)
    {
        if (
            !isKnown && request.HttpContext.Features.Get<IHttpMaxRequestBodySizeFeature>() is { IsReadOnly: false } size
        )
            size.MaxRequestBodySize = MostFromStrangers;
        using var deadline = new CancellationTokenSource(patience);
        using var reader = new StreamReader(request.Body, Encoding.UTF8);
        return await reader.ReadToEndAsync(deadline.Token);
    }
}
