using System.Diagnostics.CodeAnalysis;
using System.Text;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.WebUtilities;

namespace Duskmere.Server;

/// <summary>Takes a request to its endpoint inside one transaction, and turns every outcome into a JSON answer.</summary>
[SuppressMessage("Design", "CA1001", Justification = "A semaphore that is only awaited holds nothing to free.")]
internal sealed class Dispatcher(World world, ServerOptions options)
{
    /// <summary>The lobby asks a dozen things at once. Waiting here, they do not hold the threads that also paint its pictures.</summary>
    private readonly SemaphoreSlim turn = new(1);

    /// <summary>The last time that another program kept the database locked for longer than a request may wait.</summary>
    private volatile UnusableDataException? lockout;

    public Faults Faults { get; } = new();

    public event Action<ServedRequest>? Served;

    public async Task Serve(HttpContext context)
    {
        string path = context.Request.Path.Value ?? "";
        int status = StatusCodes.Status200OK;
        string answer;
        try
        {
            answer = await Answer(context.Request, path);
        }
        catch (Exception problem)
        {
            var refusal = ToRefusal(problem, path);
            status = refusal.Status;
            answer = Describe(refusal, path);
        }

        Served?.Invoke(new(context.Request.Method, path, status));
        byte[] bytes = Encoding.UTF8.GetBytes(answer);
        context.Response.StatusCode = status;
        context.Response.ContentType = "application/json; charset=utf-8";
        context.Response.ContentLength = bytes.Length;
        await context.Response.Body.WriteAsync(bytes);
    }

    private async Task<string> Answer(HttpRequest request, string path)
    {
        var (route, segments) = Route.Find(request.Method, path);
        string body = "";
        if (request.HttpContext.Features.Get<IHttpRequestBodyDetectionFeature>()?.CanHaveBody == true)
        {
            // Nobody waits for what a stranger has to say.
            if (route.NeedsPlayer)
                await InTurn(() => world.Database.Look(() => SessionOf(new(world, request, body, segments))));
            body = await request.ReadBody(isKnown: route.NeedsPlayer, options.BodyPatience);
        }
        return await InTurn(() => Answer(path, route, new(world, request, body, segments)));
    }

    private async Task<T> InTurn<T>(Func<T> work)
    {
        var earlier = lockout;
        await turn.WaitAsync();
        try
        {
            // Who stood behind a request that waited in vain has waited as long.
            return lockout == earlier ? work() : throw lockout!;
        }
        catch (UnusableDataException problem) when (problem.IsLockout)
        {
            lockout = problem;
            throw;
        }
        finally
        {
            turn.Release();
        }
    }

    private string Answer(string path, Route route, Call call)
    {
        var fault = Faults.Take(path);
        if (fault is { AfterCommit: false })
            throw fault.Refusal;
        string answer = world.Database.Transact(() => Run(route, call));
        return fault == null ? answer : throw fault.Refusal;
    }

    private TokenGrant SessionOf(Call call)
    {
        var grant =
            world.Tokens.Find(TokenKind.Session, call.SessionToken) ?? throw Refusal.Unauthorized("Log in first.");
        return grant.ExpiresAt > call.Now ? grant : throw Refusal.SessionOver();
    }

    private string Run(Route route, Call call)
    {
        if (!route.NeedsPlayer)
            return world.Receipts.Once(call, Receipts.Anybody, () => route.Run(call));

        string token = call.SessionToken;
        var grant = SessionOf(call);
        // A game that is left running for weeks stays signed in.
        world.Tokens.Prolong(TokenKind.Session, token, grant, call.Now, call.Tables.Settings.SessionSeconds);
        // A session is opened in the transaction that saves its player.
        var player = world.Players.Find(grant.Account) ?? throw world.Database.Damaged();
        string answer = world.Receipts.Once(call, grant.Account, () => RunAs(player, route, call, token));
        // Outside the receipt: a repeated answer is old, but these are not.
        call.Request.HttpContext.Response.Headers[Balances.Header] = WireJson.Write(player.Balances());
        return answer;
    }

    private string RunAs(Player player, Route route, Call call, string token)
    {
        if (!HttpMethods.IsGet(route.Verb))
            player.BeginChange(call.Header("idempotency-key"));
        var playerCall = call.For(player, token);
        string answer = route.Run(playerCall);
        playerCall.StartClocks();
        world.Players.Save(player);
        return answer;
    }

    private Refusal ToRefusal(Exception problem, string path)
    {
        switch (problem)
        {
            case Refusal refusal:
                return refusal;
            case BadHttpRequestException bad:
                return new(bad.StatusCode, bad.Message);
            case UnusableDataException unusable:
                options.OnError($"[Server] {problem.Message}");
                if (!unusable.MayPass)
                    options.OnDamage?.Invoke(unusable);
                return new(StatusCodes.Status507InsufficientStorage, "The server cannot use its data.");
            case IOException or OperationCanceledException:
                return Refusal.Invalid("The request broke off.");
            default:
                options.OnError($"[Server] {path}: {problem}");
                return new(StatusCodes.Status500InternalServerError, "Something went wrong.");
        }
    }

    /// <summary>The game's API and the publisher's services each have their own shape of error.</summary>
    private static string Describe(Refusal refusal, string path) =>
        WireJson.Write(
            path.StartsWith("/api/", StringComparison.OrdinalIgnoreCase)
                ? new ErrorDataResponse
                {
                    errorCode = refusal.ErrorCode,
                    data = new() { message = refusal.Message, shortage = refusal.Shortage },
                }
                : new
                {
                    statusCode = refusal.Status,
                    message = refusal.Message,
                    error = ReasonPhrases.GetReasonPhrase(refusal.Status),
                }
        );
}
