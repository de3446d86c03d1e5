using static System.Net.WebUtility;

namespace Glimmerix.Server;

/// <summary>
/// The pages of accounts: the mailbox, new passwords, an account's games, and what children are told in place of joining.
/// </summary>
sealed partial class Site
{
    static void MapAccounts(WebApplication app, Mailbox mailbox, Func<HttpRequest, Func<Site, string?>, IResult> serve)
    {
        // RequireHost: a web page whose own host name points at this machine must not be able to read the mail.
        app.MapGet("/mailbox", (HttpRequest request) => serve(request, site => site.Mails(mailbox))).RequireHost("127.0.0.1", "localhost");
        app.MapGet("/pages/{language}/register", (HttpRequest request, string language) =>
            serve(request, site => site.ForChildren(language)));
        WithForm("/pages/v1/page/games", static (site, form) => site.MyGames(form.ContainsKey("claim")));
        WithForm("/pages/forgot", (site, form) => site.Forgot(mailbox, form["email"]));
        WithForm("/pages/reset", static (site, form) => site.Reset(form["password"], form["again"]));

        void WithForm(string path, Func<Site, IFormCollection, string> page) =>
            app.MapMethods(path, ["GET", "POST"], async (HttpRequest request) =>
            {
                IFormCollection form = await FormOf(request);
                return serve(request, site => page(site, form));
            });
    }

    string Language => $"lang={Say("ko", "en")}";

    string CloseButton => Button(Say("닫기", "Close"), "", Hide);

    static string Field(string name, string type, string hint) =>
        $"""<input class="wide" name="{name}" type="{type}" placeholder="{hint}" aria-label="{hint}" required>""";

    string Mails(Mailbox mailbox) => Page(
        Say("메일함", "Email"), Say("메일은 이 컴퓨터 밖으로 나가지 않아요.", "No email leaves this computer."),
        mailbox.NewestFirst is [_, ..] mails
            ? string.Concat(mails.Select(Show))
            : Ticket(
                Say("아직 메일이 없어요", "No email yet"), Say("게임을 끝내면 메일함이 비워져요.", "Emails are deleted when the game closes."),
                CloseButton),
        "persimmon");

    string Show(Mail mail)
    {
        string account = HtmlEncode(mail.Account);
        string remark = $"{HtmlEncode(mail.To)} · {mail.SentAt.ToLocalTime():HH:mm}";
        return mail.Kind switch
        {
            MailKind.Code => Ticket(Say($"{account}의 인증 번호", $"The code for {account}"), remark, $"<samp>{mail.Secret}</samp>"),
            MailKind.ForgottenId => Ticket(Say("아이디를 알려 드려요", "Your ID"), remark, $"<samp>{account}</samp>"),
            _ => Ticket(Say($"{account}의 새 비밀번호", $"A new password for {account}"), remark,
                $"""<a class="button main" href="/pages/reset?token={mail.Secret}&amp;{Language}">{Say("정하기", "Choose")}</a>"""),
        };
    }

    /// <summary>The page on which members ask for a new password. It doesn't reveal whether an address has an account.</summary>
    string Forgot(Mailbox mailbox, string? address)
    {
        if (address is not null && Members.At(call, address.Trim()) is { } member)
            mailbox.Send(call, MailKind.Reset, member.UserId, member.UserId, Secrets.Issue(call, SecretKind.MemberReset, member.Id));

        return PasswordPage(address is null
            ? Ticket(Say("이메일 주소", "Your email"), Say("링크를 보내 드려요.", "We'll email you a link."), $"""
                <form method="post">{Field("email", "text", "star@mail.com")}
                <button class="button main">{Say("보내기", "Send")}</button></form>
                """)
            : Ticket(
                Say("메일을 확인해 주세요", "Check your email"),
                Say("가입한 주소라면 링크가 가요.", "If we know the address, a link is on its way."),
                $"""<a class="button main" href="/mailbox?{Language}">{Say("메일함", "Email")}</a>"""));
    }

    string Reset(string? password, string? again)
    {
        string token = request.Query["token"].ToString();
        ServiceAccount? account = Secrets.OwnerOf(call, SecretKind.AccountReset, token) is { } id ? ServiceAccount.Get(call, id) : null;
        Identity? member = Secrets.OwnerOf(call, SecretKind.MemberReset, token) is { } identity ? Identities.Find(call, identity) : null;
        if (account is null && member is null)
            return PasswordPage(Expired());

        string rule = account is null
            ? Say("6~20자", "6 to 20 characters.")
            : Say("영문, 숫자, 기호를 섞어 8~20자", "Mix letters, numbers and symbols: 8 to 20.");
        if (password is null)
            return Form(rule);
        if (password != again)
            return Form($"<em>{Say("비밀번호가 서로 달라요.", "The passwords don't match.")}</em>");
        if (!(account is null ? Members.IsGoodPassword(call, password) : ServiceAccount.IsGoodPassword(password)))
            return Form($"<em>{rule}</em>");

        account?.SetPassword(call, password);
        if (member is not null)
            Members.SetPassword(call, member, password);
        return PasswordPage(Ticket(
            Say("비밀번호를 바꿨어요", "Your password has been changed"),
            Say("모든 기기에서 다시 로그인해 주세요.", "Sign in with it on all your devices."),
            CloseButton));

        string Form(string remark) => PasswordPage(Ticket(HtmlEncode(account?.Name ?? member!.UserId), remark, $"""
            <form method="post" class="tall">{Field("password", "password", Say("새 비밀번호", "New password"))}
            {Field("again", "password", Say("한 번 더", "Once more"))}
            <button class="button main">{Say("바꾸기", "Change")}</button></form>
            """));
    }

    string PasswordPage(string body) =>
        Page(Say("새 비밀번호", "A new password"), Say("기록은 그대로예요.", "Your progress stays as it is."), body, "soda");

    string Expired() => Ticket(
        Say("링크가 만료됐어요", "This link has expired"),
        Say("게임에서 다시 요청해 주세요.", "Please request a new one in the game."),
        CloseButton);

    /// <param name="claims">Whether the player has pressed the button for the gift. Only pages outside the game have it.</param>
    string MyGames(bool claims)
    {
        // The player's own browser gets the token enciphered, since it keeps the address.
        string given = request.Query["access_token"].ToString();
        if (Secrets.OwnerOf(call, SecretKind.Access, bridge.Read(given) is [{ } token] ? token : given) is not { } id)
            return Page(Say("내 게임", "My games"), "", Expired());

        var account = ServiceAccount.Get(call, id);
        if (account.Link.Find(call) is not { } linked)
            return Page(
                Say("내 게임", "My games"), account.Name, Ticket("Glimmerix", Say("연결되지 않았어요.", "Not linked."), CloseButton));

        Call own = call.For(linked.Player);
        Player stored = Players.Get(call.Database, linked.Player);
        chosenKorean = stored.Language == Korean;
        DateOnly since = Call.DayOf(DateTimeOffset.FromUnixTimeMilliseconds(stored.CreatedAt));
        string? name = HtmlEncode(stored.Nickname);
        if (claims)
            JoinGift.Give(own, account);

        // There is only a button while the gift is due: asking for it at another time makes the game restart.
        string claim = Say("받기", "Claim");
        return Page(Say("내 게임", "My games"), $"{account.Name}<br>{HtmlEncode(account.Email)}",
            Ticket("Glimmerix", Say($"{name} · {since:yyyy-MM-dd}부터", $"{name} · on stage since {since:yyyy-MM-dd}"),
                $"<strong>✓ {Say("연결됨", "Linked")}</strong>")
            + Ticket(
                Say("가입 선물", "Your gift for joining"), Say($"다이아 {JoinGift.Diamonds}개", $"{JoinGift.Diamonds} diamonds in your mailbox."),
                !JoinGift.IsDue(own, account) ? $"<strong>✓ {Say("받았어요", "Claimed")}</strong>"
                : IsInGame ? ToGame(claim, "reward?type=sso", "main")
                : $"""<form method="post"><button class="button main" name="claim">{claim}</button></form>"""));
    }

    string ForChildren(string language)
    {
        chosenKorean = language == "ko";
        return Page(Say("만 14세 미만이라면", "Under 14?"), Say("어른과 함께 가입해요.", "Sign up with a grown-up."),
            Ticket(Say("보호자에게 부탁하세요", "Ask a parent or guardian"),
                Say("보호자가 게임에서 자기 이름으로 계정을 만들 수 있어요.", "They can create the account in the game in their own name."), "")
            + Ticket(
                Say("게스트로 플레이하세요", "Keep playing as a guest"),
                Say("모든 곡을 계정 없이 즐길 수 있어요.", "You can play every song without an account."), ""), "soda");
    }
}
