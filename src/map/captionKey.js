// Stands in for object-hash (metro.config.js). The Naver map only compares what it gives for a pin's
// texts, and the hash takes a phone a millisecond each: 100 new pins would stop it for 0.2 seconds.
module.exports = JSON.stringify;
